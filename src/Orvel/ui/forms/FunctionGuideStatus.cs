namespace Orvel;

/// <summary>Whether the tutorial holds the player's hand right now.</summary>
public static class FunctionGuideStatus
{
    /// <summary>The guide's form, set by its scripts.</summary>
    public static Node? goGuideForm;

    static FunctionGuideStatus() => StaticState.Register(() => goGuideForm = null);

    public static bool IsBlockingInput => goGuideForm.IsAlive() && goGuideForm.IsLive;
}
