namespace Orvel;

/// <summary>One gained item.</summary>
public sealed class UIHUDGainIconNode : UIListItem
{
    public Image? picIcon;
    public UITextLocalize? txtName;
    public UITextLocalize? txtNum;

    public void ShowItem(int idx, long num)
    {
        var row = ItemBaseConf.Instance.Find(idx);
        UIUtils.SetSpriteOrNone(picIcon, row?.Icon);
        txtName.Write(row?.Name ?? "");
        txtNum.Write(UIUtils.FormatNumWithKMB(num));
    }

    /// <summary>Plays the sound of an appearing icon. To be called by an event of the icon's animation.</summary>
    public void OnAnmSound() => GameAudioPlayer.sCurrent?.PlaySound("ui/artifactrune_arm", 0.5f, 2, null);
}
