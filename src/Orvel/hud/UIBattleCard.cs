namespace Orvel;

/// <summary>
/// What the cards of battle items and of offered gains have in common. Scripts fill them, and are notified of clicks.
/// </summary>
public abstract class UIBattleCard : Component, IPointerClick
{
    // The template sets these. What it lacks is not shown.
    public UITextLocalize? txtName;
    public UITextLocalize? txtDesc;
    public Image? imIcon;
    public RawImage? rimIcon;
    public Image? imCateIcon;

    /// <summary>Its frames are numbered by quality, and so are the states of <see cref="csQuality"/>.</summary>
    public UIFramedImage? imQuality;
    public UIChildrenSwitcher? csQuality;
    public UILuaNode? nodeEvent;
    public string sClickEvent = "OnClick";

    protected void ShowAll(string name, string desc, string cateicon, int quality)
    {
        txtName.Write(name);
        txtDesc.Write(BattleItemUtils.BattleItemGetDescString(desc, 1));
        UIUtils.SetSpriteOrNone(imCateIcon, cateicon);
        if (imQuality.IsAlive())
            imQuality.SetSprite(quality);
        csQuality.Switch(quality);
    }

    public virtual void ShowNull()
    {
        txtName.Write("");
        txtDesc.Write("");
        UIUtils.SetSpriteOrNone(imIcon, null);
        UIUtils.SetTexture(rimIcon, null);
        UIUtils.SetSpriteOrNone(imCateIcon, null);
        if (imQuality.IsAlive())
            imQuality.SetSprite(0);
        csQuality.Switch(0);
    }

    public void OnPointerClick(PointerEvent eventData) =>
        nodeEvent?.OnEventWithParam(sClickEvent, ScriptUtils.GetParams1(this));
}
