import type { Channel, Channels } from '@/contract/channels'
import { later } from './later'

type Receiver = (message: string) => void

const receivers = new Map<Channel, Set<Receiver>>()

/** Reaches every subscriber, the sender too, after the sender's current code has ended. */
export function publish<C extends Channel>(channel: C, message: Channels[C]): void {
  later(() => {
    for (const receive of [...(receivers.get(channel) ?? [])]) {
      try {
        receive(message)
      } catch (error) {
        console.error(`A receiver of ${channel} failed`, error)
      }
    }
  })
}

/** Returns the call that ends the subscription. */
export function subscribe(channel: Channel, receive: Receiver): () => void {
  const all = receivers.get(channel) ?? new Set()
  receivers.set(channel, all.add(receive))
  return () => all.delete(receive)
}
