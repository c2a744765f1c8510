namespace Orvel;

/// <summary>Which columns of the display row place a character.</summary>
public enum eUIPlayer3DPositionScheme
{
    general = 0,

    /// <summary>Beside the text of a dialog.</summary>
    dlg = 1,
}
