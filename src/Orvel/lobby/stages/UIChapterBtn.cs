/*
 * Fills a chapter's button and hands clicks on it to a script. ShowChapter keeps the chapter in
 * chap, writes texts and icon through Show, and sets lock and progress; TellNode comes last, so
 * that the script on the button's own node finds them finished. Clicks go to nodeEvent instead,
 * which is set separately and gets the button itself as its parameter.
 */
namespace Orvel;

/// <summary>A chapter of the story, and how far the player has come in it.</summary>
public sealed class UIChapterBtn : TranslatedWidget, IPointerClick
{
    public UITextLocalize? ltxtNumber;
    public string sNumberFormat = "{0}";
    public UITextLocalize? ltxtName;
    public UITextLocalize? ltxtDesc;
    public RawImage? rimIcon;

    /// <summary>1 while the chapter is locked.</summary>
    public UIChildrenSwitcher? csLock;

    /// <summary>Whether the chapter is the chosen one; scripts switch it.</summary>
    public UIChildrenSwitcher? csSel;
    public UITextLocalize? ltxtLockByLvl;
    public string sLockByLvlFormat = "{0}级开启";
    public UITextLocalize? ltxtChapterProgress;
    public string sChapterProgressFormat = "章节进度 {0}/{1}";
    public UILuaNode? nodeEvent;
    public string sEventClick = "";

    [NotData]
    public SceneChapterBase? chap;

    public void ShowChapter(SceneChapterBase? conf)
    {
        chap = conf;
        if (conf == null)
        {
            ShowNullChapter();
            return;
        }
        Show(conf.name, conf.desc, sNumberFormat.With(conf.serial), conf.icon);
        var status = SceneUtils.QueryStoryChapterStatus(conf.cate, conf.serial);
        csLock.Switch(status.bOpen ? 0 : 1);
        if (status.qstArchievement is { } quest)
        {
            // A chapter without detail counts as 0 stages, which makes the progress below 0/0.
            int count = SceneConfMgr.Instance.GetChapterDetail(conf.cate, conf.serial)?.Count ?? 0;
            // Progress is counted from the chapter's first stage, and the clamp covers players
            // before or beyond the chapter. With startscene 11 and 10 stages, a server progress of
            // 13 gives 13 - 11 + 1 = 3, so 3/10; 5 gives -5, shown as 0/10; 30 gives 20, shown as
            // 10/10.
            ltxtChapterProgress.Write(
                sChapterProgressFormat.With(
                    Math.Clamp(quest.GetServerProgress() - conf.startscene + 1, 0, count),
                    count
                )
            );
        }
        TellNode();
    }

    public void ShowNullChapter()
    {
        Show("", "", "", null);
        TellNode();
    }

    void Show(string name, string desc, string number, string? icon)
    {
        ltxtName.Write(name);
        ltxtDesc.Write(desc);
        ltxtNumber.Write(number);
        UIUtils.SetTexture(rimIcon, icon);
    }

    void TellNode() => Node.Get<UILuaNode>()?.OnEventWithParam("OnShowChapter", ScriptUtils.GetParams1(this));

    public void OnPointerClick(PointerEvent eventData)
    {
        if (IsLive)
            nodeEvent?.OnEventWithParam(sEventClick, ScriptUtils.GetParams1(this));
    }

    protected override string[] Formats
    {
        // The setter reads the texts back by position, so both accessors must keep the same order.
        get => [sNumberFormat, sLockByLvlFormat, sChapterProgressFormat];
        set => (sNumberFormat, sLockByLvlFormat, sChapterProgressFormat) = (value[0], value[1], value[2]);
    }

    protected override bool AllowsEmptyFormats => true;
}
