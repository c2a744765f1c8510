using System.Buffers.Binary;

namespace Orvel.Packing;

/// <summary>A sound in the making: the samples of one or two channels, which become a WAV file.</summary>
sealed class Track(float seconds, bool stereo = false)
{
    public const int Rate = 44100;

    public float[] Left { get; } = new float[(int)(seconds * Rate)];
    public float[] Right { get; } = stereo ? new float[(int)(seconds * Rate)] : [];
    public int Count => Left.Length;

    /// <param name="pan">-1 is left, 1 is right.</param>
    public void Add(int at, float value, float pan = 0)
    {
        if ((uint)at >= (uint)Left.Length)
            return;

        if (Right.Length == 0)
        {
            Left[at] += value;
            return;
        }
        Left[at] += value * MathF.Min(1, 1 - pan);
        Right[at] += value * MathF.Min(1, 1 + pan);
    }

    /// <summary>Softens the loudest parts, and scales all so that the loudest sample has this level.</summary>
    public Track Level(float peak, float drive = 1)
    {
        float most = 1e-6f;
        foreach (float[] side in (float[][])[Left, Right])
        foreach (float v in side)
            most = MathF.Max(most, MathF.Abs(v));
        float gain = drive / most,
            norm = peak / MathF.Tanh(drive);
        foreach (float[] side in (float[][])[Left, Right])
            for (int i = 0; i < side.Length; i++)
                side[i] = MathF.Tanh(side[i] * gain) * norm;
        return this;
    }

    /// <summary>
    /// Adds the echo of a room: combs that ring at different lengths, then two all-passes that blur them.
    /// </summary>
    public Track Room(float wet, float length = 0.75f)
    {
        if (Right.Length == 0)
        {
            Reverb(Left, wet, length, 0);
            return this;
        }
        Reverb(Left, wet, length, 0);
        Reverb(Right, wet, length, 23);
        return this;
    }

    static void Reverb(float[] sound, float wet, float length, int spread)
    {
        int[] combs = [1557, 1617, 1491, 1422, 1277, 1356],
            passes = [225, 556];
        float[] echo = new float[sound.Length];
        foreach (int size in combs)
        {
            float[] line = new float[size + spread];
            float dull = 0;
            for (int i = 0, at = 0; i < sound.Length; i++, at = (at + 1) % line.Length)
            {
                float back = line[at];
                dull = back * 0.72f + dull * 0.28f;
                line[at] = sound[i] + dull * length;
                echo[i] += back / combs.Length;
            }
        }
        foreach (int size in passes)
        {
            float[] line = new float[size + spread];
            for (int i = 0, at = 0; i < echo.Length; i++, at = (at + 1) % line.Length)
            {
                float back = line[at],
                    sum = echo[i] + back * 0.5f;
                line[at] = sum;
                echo[i] = back - sum * 0.5f;
            }
        }
        for (int i = 0; i < sound.Length; i++)
            sound[i] += echo[i] * wet;
    }

    /// <summary>Returns this track, played two times in a row.</summary>
    public Track Twice()
    {
        var twice = new Track(2f * Count / Rate, Right.Length > 0);
        for (int i = 0; i < twice.Left.Length; i++)
            twice.Left[i] = Left[i % Count];
        for (int i = 0; i < twice.Right.Length; i++)
            twice.Right[i] = Right[i % Count];
        return twice;
    }

    /// <summary>
    /// Returns the last seconds of this track. For a loop that was played <see cref="Twice"/> and then got an echo,
    /// pass its length: that returns the second round, which also has the echo of the first.
    /// </summary>
    public Track Last(float seconds)
    {
        var end = new Track(seconds, Right.Length > 0);
        Left.AsSpan(Count - end.Count).CopyTo(end.Left);
        if (Right.Length > 0)
            Right.AsSpan(Count - end.Count).CopyTo(end.Right);
        return end;
    }

    public byte[] ToWave()
    {
        int channels = Right.Length > 0 ? 2 : 1,
            size = Count * channels * 2;
        byte[] file = new byte[44 + size];
        "RIFF"u8.CopyTo(file);
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(4), 36 + size);
        "WAVEfmt "u8.CopyTo(file.AsSpan(8));
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(16), 16);
        BinaryPrimitives.WriteInt16LittleEndian(file.AsSpan(20), 1);
        BinaryPrimitives.WriteInt16LittleEndian(file.AsSpan(22), (short)channels);
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(24), Rate);
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(28), Rate * channels * 2);
        BinaryPrimitives.WriteInt16LittleEndian(file.AsSpan(32), (short)(channels * 2));
        BinaryPrimitives.WriteInt16LittleEndian(file.AsSpan(34), 16);
        "data"u8.CopyTo(file.AsSpan(36));
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(40), size);
        for (int i = 0; i < Count; i++)
        {
            BinaryPrimitives.WriteInt16LittleEndian(file.AsSpan(44 + i * channels * 2), Sample(Left[i]));
            if (channels == 2)
                BinaryPrimitives.WriteInt16LittleEndian(file.AsSpan(46 + i * 4), Sample(Right[i]));
        }
        return file;
    }

    static short Sample(float v) => (short)(Math.Clamp(v, -1, 1) * 32767);
}
