namespace Orvel;

/// <summary>Knows whether the tutorial's form is on screen.</summary>
public static class FunctionGuideStatus
{
    /// <summary>The tutorial's form; null unless a script has set it.</summary>
    public static Node? goGuideForm;

    static FunctionGuideStatus() => StaticState.Register(() => goGuideForm = null);

    public static bool IsBlockingInput => goGuideForm.IsAlive() && goGuideForm.IsLive;
}
