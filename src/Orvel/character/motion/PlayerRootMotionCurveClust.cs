namespace Orvel;

/// <summary>For each whole frame of an animation: how far the character has gone, and where its skeleton is.</summary>
[Record]
public sealed class PlayerRootMotionCurveClust
{
    /// <summary>The animation's name; its first three letters are the group.</summary>
    public string name = "";

    /// <summary>For each frame, how far the character has gone since frame 0.</summary>
    public Vector3[] arMo = [];

    /// <summary>For each frame, where the skeleton's root is.</summary>
    public Vector3[] arSk = [];

    public int nFrameCount;
    public bool bLoop;

    /// <summary>
    /// The value of a curve at a frame, interpolated if wanted. In a looping animation, the last frame counts as the
    /// first.
    /// </summary>
    public Vector3 At(Vector3[] way, float frame, bool between)
    {
        if (way.Length == 0 || nFrameCount <= 0)
            return default;

        int last = nFrameCount - 1;
        if (between && last > 0)
        {
            float at = bLoop ? frame - MathF.Floor(frame / last) * last : Math.Clamp(frame, 0, last - 0.001f);
            int before = (int)at;
            return before + 1 < way.Length ? Vector3.Lerp(way[before], way[before + 1], at - before) : way[^1];
        }
        int index = last == 0 ? 0 : (int)MathF.Floor(frame);
        if (last > 0)
            index = bLoop ? (index % last + last) % last : Math.Clamp(index, 0, last);
        return index < way.Length ? way[index] : default;
    }
}
