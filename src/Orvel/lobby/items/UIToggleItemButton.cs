/*
 * Flips its tick on a click while live and bToggleByClick is set, then passes the click to the
 * base class, which finds bToggle already updated.
 */
namespace Orvel;

/// <summary>An item button that can be ticked.</summary>
public sealed class UIToggleItemButton : UIItemButton
{
    public Node? goToggle;
    public bool bToggle;
    public bool bToggleByClick = true;

    public void SetToggle(bool b)
    {
        bToggle = b;
        goToggle.Show(b);
    }

    public override void OnPointerClick(PointerEvent eventData)
    {
        if (IsLive && bToggleByClick)
            SetToggle(!bToggle);
        base.OnPointerClick(eventData);
    }
}
