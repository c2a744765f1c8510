namespace Orvel;

/// <summary>Decides which dialogs are offered as choices.</summary>
public static class DialogRunUtils
{
    /// <summary>Always true: conditions are left to the scripts.</summary>
    public static bool CheckDialogCondition(DialogIndex dlgindex) => true;
}
