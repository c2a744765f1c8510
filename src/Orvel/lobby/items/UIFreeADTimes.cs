namespace Orvel;

/// <summary>How many rewards the player may take without an advertisement.</summary>
public sealed class UIFreeADTimes : Component, ItemPackage.Listener, UILocalizationBase
{
    public static int nFreeADItemIdx = 200049;

    public UITextLocalize? txtFreeTimes;
    public string sFormat = "免广告获取:{0}";
    public string mTextBeforeTranslation = "";

    protected override void OnEnabled()
    {
        UserFunc.ItemPackage?.AddListener(this);
        Refresh();
    }

    protected override void OnDisabled() => UserFunc.ItemPackage?.RemoveListener(this);

    public void OnPackageEvent(ItemPackage.PackageEvent ev)
    {
        if (ev.idx == nFreeADItemIdx)
            Refresh();
    }

    public void Refresh()
    {
        if (UserFunc.ItemPackage is not { } bag)
            return;

        long count = bag.GetItemNum(nFreeADItemIdx);
        sFormat = sFormat.Replace('|', '\n');
        txtFreeTimes.Write(sFormat.With(count));
        Node.Get<UIChildrenSwitcher>().Switch(count > 0 ? 1 : 0);
    }

    public string TranslationGetOuput() => sFormat;

    public string TranslationGetOriginal() => mTextBeforeTranslation;

    public void TranslationSetOriginal(string s) => mTextBeforeTranslation = s;

    public void TranslationSetOutput(string s) => sFormat = s;
}
