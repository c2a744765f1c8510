namespace Orvel;

/// <summary>Decides what a dialog offers.</summary>
public static class DialogRunUtils
{
    /// <summary>Always true: conditions are left to the scripts.</summary>
    public static bool CheckDialogCondition(DialogIndex dlgindex) => true;
}
