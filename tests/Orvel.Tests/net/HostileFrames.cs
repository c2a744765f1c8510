using System.Buffers.Binary;
using System.Text;
using Google.Protobuf;

namespace Orvel.Tests;

/// <summary>An endless, repeatable stream of frames, most of which no honest peer would send.</summary>
sealed class HostileFrames(int seed, (string Name, IMessage Message)[] honest)
{
    /// <summary>How many a test sends: 2000, unless FRAMES in the environment says otherwise.</summary>
    public static readonly int Count = int.TryParse(Environment.GetEnvironmentVariable("FRAMES"), out int count)
        ? count
        : 2000;

    readonly Random random = new(seed);
    readonly (string Name, byte[] Body)[] honest = [.. honest.Select(one => (one.Name, one.Message.ToByteArray()))];

    /// <summary>The next frame, and whether its reader may be out of step after it.</summary>
    public (byte[] Bytes, bool OutOfStep) Next(Pike? cipher)
    {
        var (name, body) = honest[random.Next(honest.Length)];
        int kind = random.Next(12);
        if (kind == 0)
        {
            byte[] noise = new byte[random.Next(1, 200)];
            random.NextBytes(noise);
            if (random.Next(4) == 0 && noise.Length >= 4)
                BinaryPrimitives.WriteInt32LittleEndian(noise, random.Next(17 << 20));
            return (noise, true);
        }
        if (kind < 8)
            body = Mutate(body);
        byte[] frame = Frame(name, body, cipher);
        if (kind != 8)
            return (frame, false);

        // Damages the length of the frame or that of its name.
        frame[random.Next(8)] ^= (byte)(1 << random.Next(8));
        return (frame, true);
    }

    byte[] Mutate(byte[] body)
    {
        switch (random.Next(4))
        {
            case 0:
                body = new byte[random.Next(300)];
                random.NextBytes(body);
                return body;
            case 1:
                return body[..random.Next(body.Length + 1)];
            case 2:
                return [.. body, .. body[random.Next(body.Length + 1)..]];
            default:
                body = [.. body];
                for (int i = random.Next(1, 5); i > 0 && body.Length > 0; i--)
                    body[random.Next(body.Length)] = (byte)random.Next(256);
                return body;
        }
    }

    public static byte[] Frame(string name, byte[] body, Pike? cipher)
    {
        byte[] frame = new byte[8 + name.Length + body.Length];
        BinaryPrimitives.WriteInt32LittleEndian(frame, frame.Length);
        BinaryPrimitives.WriteInt32LittleEndian(
            frame.AsSpan(4),
            cipher == null ? name.Length : name.Length | NetworkManager.ENCRYPT_FLAG
        );
        Encoding.ASCII.GetBytes(name, frame.AsSpan(8));
        body.CopyTo(frame, 8 + name.Length);
        cipher?.codec(frame.AsSpan(8));
        return frame;
    }

    /// <summary>Keeps nothing, since a million complaints are not what is measured.</summary>
    public sealed class NoLog : IReportSink
    {
        public void Info(string text) { }

        public void Warning(string text) { }

        public void Error(string text) { }
    }
}
