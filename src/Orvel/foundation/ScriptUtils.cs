namespace Orvel;

/// <summary>
/// Argument arrays for calls of scripts. Never keep one: later calls use the same arrays again. A call copies its
/// arguments before the script runs.
/// </summary>
public static class ScriptUtils
{
    static readonly object?[][] lstParams = [.. Enumerable.Range(0, 10).Select(count => new object?[count])];

    public static object?[] GetParams0() => lstParams[0];

    public static object?[] GetParams1(object? o1)
    {
        object?[] all = lstParams[1];
        all[0] = o1;
        return all;
    }

    public static object?[] GetParams2(object? o1, object? o2)
    {
        object?[] all = lstParams[2];
        all[0] = o1;
        all[1] = o2;
        return all;
    }

    public static object?[] GetParams3(object? o1, object? o2, object? o3)
    {
        object?[] all = lstParams[3];
        all[0] = o1;
        all[1] = o2;
        all[2] = o3;
        return all;
    }

    public static object?[] GetParams4(object? o1, object? o2, object? o3, object? o4)
    {
        object?[] all = lstParams[4];
        all[0] = o1;
        all[1] = o2;
        all[2] = o3;
        all[3] = o4;
        return all;
    }

    /// <summary>Whether a script has answered yes: nil, false and 0 mean no.</summary>
    public static bool IsTrue(object? answer) => answer is not (null or false or 0L or 0d);

    /// <summary>The whole number that a script has answered; a fraction is cut off, and nil counts as 0.</summary>
    public static int ToInt(object? answer) =>
        answer switch
        {
            double number => int.CreateSaturating(number),
            long number => int.CreateSaturating(number),
            _ => Convert.ToInt32(answer),
        };

    /// <summary>
    /// An argument array of that length. Up to nine arguments, the array is shared, and still holds the arguments of an
    /// earlier call.
    /// </summary>
    public static object?[] GetParamsByCount(int count) =>
        count < lstParams.Length ? lstParams[count] : new object?[count];
}
