using Vorn.Lua;

namespace Orvel;

public static partial class GameUtils
{
    /// <summary>Red in the highest byte, then green, blue and alpha.</summary>
    public static int ColorToInt(Color c) =>
        (Num.Round(c.R * 255) << 24)
        | (Num.Round(c.G * 255) << 16)
        | (Num.Round(c.B * 255) << 8)
        | Num.Round(c.A * 255);

    public static Color GrayToColor(float gray)
    {
        gray = Math.Clamp(gray, 0f, 1f);
        return new(gray, gray, gray);
    }

    public static float Vector2Cross(Vector2 v1, Vector2 v2) => v1.X * v2.Y - v1.Y * v2.X;

    public static float Magnitude3(float x, float y, float z) => MathF.Sqrt(y * y + x * x + z * z);

    public static float Magnitude2(float x, float y) => MathF.Sqrt(y * y + x * x);

    public static float LerpNoClamp(float x1, float x2, float t) => Num.LerpFree(x1, x2, t);

    /// <summary>The value after r of rtotal equal steps from v1 to v2, rounded toward v1; v1 if rtotal is 0.</summary>
    public static int LerpInt_Floor(int v1, int v2, int rtotal, int r) =>
        rtotal == 0 ? v1 : int.CreateSaturating(v1 + ((long)v2 - v1) * r / rtotal);

    /// <summary>
    /// The float as the decimal number that was meant: 0.15, not 0.1500000060. Use this for a number that the player
    /// will see, before you multiply, truncate or format it. NaN gives 0, and infinity a very large number.
    /// </summary>
    [NotForScripts]
    public static decimal Digits(float v)
    {
        // The cast from float to decimal keeps seven digits. From here on, that would leave none for the fraction.
        const float firstWithoutFraction = 1e6f;
        const double most = 1e18;
        if (float.IsNaN(v))
            return 0;
        return MathF.Abs(v) < firstWithoutFraction ? (decimal)v : (decimal)Math.Clamp(v, -most, most);
    }

    public static bool LongEquals(object? a, object? b) => Convert.ToInt64(a) == Convert.ToInt64(b);

    public static float Long2Float(object? l) => Convert.ToSingle(l);

    public static long Make2IntLong(int a, int b) => ((long)a << 32) | (uint)b;

    public static int EnumToInt(object e) => Convert.ToInt32(e);

    /// <summary>
    /// Brings an angle into [-180, 180]. NaN and angles beyond a hundred million degrees are logged, and give 0.
    /// </summary>
    public static float WrapAngle(float angle)
    {
        if (!(MathF.Abs(angle) <= 100000000))
        {
            LogMgr.LogError(LogMgr.LOG_FUNCTION, $"WrapAngle: {angle} is no angle");
            return 0;
        }
        if (angle > 180)
            return angle - 360 * MathF.Ceiling((angle - 180) / 360);

        return angle < -180 ? angle + 360 * MathF.Ceiling((-180 - angle) / 360) : angle;
    }

    public static Rect MergeRect(Rect r1, Rect r2)
    {
        float x = MathF.Min(r1.X, r2.X);
        float y = MathF.Min(r1.Y, r2.Y);
        return new(x, y, MathF.Max(r1.Right, r2.Right) - x, MathF.Max(r1.Top, r2.Top) - y);
    }

    public static bool TestBit(int nInt, int nBit) => (nInt & (1 << nBit)) != 0;

    public static int SetBit(int nInt, int nBit, bool bOne) => bOne ? nInt | (1 << nBit) : nInt & ~(1 << nBit);

    public static bool TestBitL(long nInt, int nBit) => (nInt & (1L << nBit)) != 0;

    public static long SetBitL(long lInt, int nBit, bool bOne) => bOne ? lInt | (1L << nBit) : lInt & ~(1L << nBit);

    // The "Sync" methods take their random numbers from the running mode's stream, so that a battle can be repeated.
    public static float GenRandomSync() => RandomCached.InstInMode is { } stream ? stream.value : Rng.Value;

    public static int GenRandomISync(int nMin, int nMax) =>
        RandomCached.InstInMode is { } stream ? stream.RangeI(nMin, nMax) : Rng.Range(nMin, nMax);

    public static Vector3 RandomInBounds(Box bb)
    {
        float x = Rng.Range(bb.Min.X, bb.Max.X);
        float y = Rng.Range(bb.Min.Y, bb.Max.Y);
        return new(x, y, Rng.Range(bb.Min.Z, bb.Max.Z));
    }

    /// <summary>Up to nCount different numbers from nMin to nMax, both included, in random order.</summary>
    public static List<int> RandomIndexList(int nMin, int nMax, int nCount) =>
        Pick(nMin, nMax, nCount, static (size, _) => Rng.Range(0, size), 0);

    /// <summary>
    /// Like <see cref="RandomIndexList"/>, but nInput takes the place of the random numbers: equal arguments give equal
    /// lists.
    /// </summary>
    public static List<int> FakeRandomIndexListByInt(int nMin, int nMax, int nCount, int nInput) =>
        Pick(nMin, nMax, nCount, static (size, input) => (int)((uint)input % (uint)size), nInput);

    static List<int> Pick(int min, int max, int count, Func<int, int, int> draw, int input)
    {
        var pool = new List<int>();
        for (int i = min; i <= max; i++)
            pool.Add(i);
        var picked = new List<int>();
        while (picked.Count < count && pool.Count > 0)
        {
            int k = draw(pool.Count, input);
            picked.Add(pool[k]);
            pool.RemoveAt(k);
        }
        return picked;
    }
}
