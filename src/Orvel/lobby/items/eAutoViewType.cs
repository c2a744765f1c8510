namespace Orvel;

/// <summary>What a click on an item button opens by itself.</summary>
public enum eAutoViewType
{
    eAutoView_None = 0,
    eAutoView_Click = 1,

    /// <summary>The small popup.</summary>
    eAutoView_ClickMini = 2,
}
