using Vorn.Lua;

namespace Orvel;

public static partial class GameUtils
{
    /// <summary>
    /// A merge sort: entries that compare equal keep their order. A comparison that contradicts itself does no harm;
    /// the platform's own sort may fail with one.
    /// </summary>
    [NotForScripts]
    public static void StableSort<T>(List<T> list, Comparison<T> compare)
    {
        T[] from = [.. list];
        T[] to = new T[from.Length];
        for (int run = 1; run < from.Length; run *= 2)
        {
            for (int start = 0; start < from.Length; start += run * 2)
            {
                int a = start;
                int b = Math.Min(start + run, from.Length);
                int endA = b;
                int endB = Math.Min(b + run, from.Length);
                for (int i = start; i < endB; i++)
                    to[i] = b >= endB || (a < endA && compare(from[a], from[b]) <= 0) ? from[a++] : from[b++];
            }
            (from, to) = (to, from);
        }
        for (int i = 0; i < from.Length; i++)
            list[i] = from[i];
    }
}
