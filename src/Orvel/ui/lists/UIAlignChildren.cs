namespace Orvel;

/// <summary>Does nothing, as labels align themselves. It exists for templates and scripts that name it.</summary>
public sealed class UIAlignChildren : UIWidgetRepositioner
{
    public enum AlignType
    {
        TopLeft = 0,
        Center = 1,
        BottomRight = 2,
        Dont = 3,
    }

    public AlignType mHorAlign;
    public AlignType mVertAlign;
    public bool repositionNow;

    protected override void OnLateStep()
    {
        if (!repositionNow)
            return;

        repositionNow = false;
        Reposition();
    }
}
