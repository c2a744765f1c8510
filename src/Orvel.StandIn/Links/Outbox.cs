using System.Diagnostics.CodeAnalysis;

namespace Orvel.StandIn;

/// <summary>Bytes on their way to a client, each held back until it is due.</summary>
[SuppressMessage("Design", "CA1001", Justification = "A semaphore that is only awaited holds no handle.")]
sealed class Outbox
{
    readonly Queue<(long Due, byte[] Bytes)> waiting = new();
    readonly SemaphoreSlim arrived = new(0);

    /// <summary>How many bytes of the first waiting block have been read.</summary>
    int taken;
    bool ended;

    /// <summary>
    /// Queues bytes that are due after <paramref name="delay"/> milliseconds; ignored after <see cref="End"/>.
    /// </summary>
    public void Add(byte[] bytes, int delay)
    {
        lock (waiting)
        {
            if (ended)
                return;

            waiting.Enqueue((Environment.TickCount64 + delay, bytes));
        }
        arrived.Release();
    }

    /// <summary>Closes the outbox: nothing more can be added, but what waits is still delivered.</summary>
    public void End()
    {
        lock (waiting)
        {
            if (ended)
                return;

            ended = true;
        }
        arrived.Release();
    }

    public bool IsOver
    {
        get
        {
            lock (waiting)
                return ended && waiting.Count == 0;
        }
    }

    public int Available
    {
        get
        {
            lock (waiting)
            {
                int sum = -taken;
                foreach (var (due, bytes) in waiting)
                {
                    if (due > Environment.TickCount64)
                        break;

                    sum += bytes.Length;
                }
                return Math.Max(sum, 0);
            }
        }
    }

    public int Read(Span<byte> into)
    {
        int read = 0;
        lock (waiting)
            while (read < into.Length && waiting.TryPeek(out var next) && next.Due <= Environment.TickCount64)
            {
                var part = next.Bytes.AsSpan(taken);
                if (part.Length > into.Length - read)
                    part = part[..(into.Length - read)];
                part.CopyTo(into[read..]);
                read += part.Length;
                taken += part.Length;
                if (taken < next.Bytes.Length)
                    continue;

                waiting.Dequeue();
                taken = 0;
            }
        return read;
    }

    /// <summary>
    /// Writes everything to a stream as it comes due, and returns when nothing is left after <see cref="End"/>. An
    /// outbox is emptied either by this or by <see cref="Read"/>, never by both.
    /// </summary>
    public async Task Pump(Stream to)
    {
        while (true)
        {
            await arrived.WaitAsync();
            (long Due, byte[] Bytes) next;
            lock (waiting)
                if (!waiting.TryDequeue(out next))
                    return;
            long delay = next.Due - Environment.TickCount64;
            if (delay > 0)
                await Task.Delay((int)delay);
            await to.WriteAsync(next.Bytes);
        }
    }
}
