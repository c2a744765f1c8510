namespace Orvel;

/// <summary>Folds out the three conditions of the stage's stars, and how far each is met.</summary>
public sealed class UIBattleStarPl : Component
{
    [Record]
    public sealed class StarCClust
    {
        public Node? pl;
        public UITextLocalize? txt;

        /// <summary>Frame 0 for a star that is won.</summary>
        public UIFramedImage? pic;

        /// <summary>Shown when the star can no longer be won.</summary>
        public Node? lost;

        [NotData]
        internal (string, int, string) Shown;
    }

    const float UPDATE_INTERVAL = 0.2f;
    const float OpenTime = 3;

    public StarCClust cc1 = new();
    public StarCClust cc2 = new();
    public StarCClust cc3 = new();
    public Node? btnOpen;

    /// <summary>With the states "Open" and "Close".</summary>
    public Animator? antPanel;

    [NotData]
    public float fLastUpdateEllaps = 999;

    Routine? closing;

    protected override void OnEnabled() => DoStart();

    /// <summary>Opens the panel, and closes it again after a few seconds.</summary>
    public void DoStart()
    {
        if (!IsLive)
            return;

        closing?.Stop();
        closing = Run(crOpenAndClose());
    }

    IEnumerator<Wait> crOpenAndClose()
    {
        antPanel.PlayState("Open");
        yield return Wait.Seconds(OpenTime);
        antPanel.PlayState("Close");
    }

    public void OnBtnOpen() => Fold("Open");

    public void OnBtnClose() => Fold("Close");

    void Fold(string state)
    {
        closing?.Stop();
        antPanel.PlayState(state);
        Refresh();
    }

    public void OnAnmDone() => btnOpen.Show(true);

    protected override void OnStep()
    {
        fLastUpdateEllaps += Clock.Delta;
        if (fLastUpdateEllaps <= UPDATE_INTERVAL)
            return;

        fLastUpdateEllaps = 0;
        Refresh();
    }

    void Refresh()
    {
        if (Battle.Cur is not { mGameScene: not null, SceneConf: { } stage } || HudParts.Hero == null)
            return;

        Show(cc1, stage, 0);
        Show(cc2, stage, 1);
        Show(cc3, stage, 2);
    }

    static void Show(StarCClust line, SceneBaseRow stage, int idx)
    {
        Condition(stage, idx, out string func, out string arg);
        var status = BattleStar.Instance.GetStatus(func, arg, bFillText: true, bClone: false);
        line.pl.Show(status != null);
        if (status == null)
            return;

        if (line.pic.IsAlive())
            line.pic.SetSprite(status.succ ? 0 : 1);
        line.lost.Show(status.IsLost);
        if (line.Shown == (status.text, status.req, status.numbertext))
            return;

        line.Shown = (status.text, status.req, status.numbertext);
        line.txt.Write(status.Describe());
    }

    /// <summary>
    /// Reads one of the three conditions that a stage's row has for its stars; false for any other index.
    /// </summary>
    internal static bool Condition(SceneBaseRow stage, int idx, out string func, out string arg)
    {
        (func, arg) = idx switch
        {
            0 => (stage.CondFunc1, stage.CondArg1),
            1 => (stage.CondFunc2, stage.CondArg2),
            2 => (stage.CondFunc3, stage.CondArg3),
            _ => ("", ""),
        };
        return idx is >= 0 and < 3;
    }
}
