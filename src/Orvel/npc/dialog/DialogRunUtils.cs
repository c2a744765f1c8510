namespace Orvel;

/// <summary>Decides what a dialog offers.</summary>
public static class DialogRunUtils
{
    /// <summary>Conditions are a matter of the scripts.</summary>
    public static bool CheckDialogCondition(DialogIndex dlgindex) => true;
}
