namespace Orvel;

/// <summary>Decides which dialogs are offered as choices.</summary>
public static class DialogRunUtils
{
    /// <summary>Always true: the client ignores <see cref="DialogIndex.open_cond"/>.</summary>
    public static bool CheckDialogCondition(DialogIndex dlgindex) => true;
}
