namespace Orvel;

/// <summary>
/// The clock of the battle, the number of the stage in its chapter, the enemies left, and two lines that scripts fill.
/// </summary>
public sealed class UIBattleGoal : Component
{
    public const int UIPROG_COUNT = 4;

    // The template sets these. What it lacks is not shown.
    public UITextLocalize? ltxtTime;
    public UITextLocalize? ltxtSceneSerial;
    public UITextLocalize? ltxtRemainNPC;
    public Node? plProg1;
    public Node? plProg2;
    public UITextLocalize? ltxtProg1;
    public UITextLocalize? ltxtProgV1;
    public UITextLocalize? ltxtProg2;
    public UITextLocalize? ltxtProgV2;
    public UISizer? mProgRepositioner;
    public float fTimeRefreshInterval = 1;

    [NotData]
    public readonly string[] arProgName = ["", "", "", ""];

    [NotData]
    public readonly string[] arProgVal = ["", "", "", ""];

    [NotData]
    public float fUpdateEllaps;

    /// <summary>The second that the clock shows.</summary>
    [NotData]
    public int iLastTime = -1;

    /// <summary>The stage whose number is shown. This screen stays when the battle goes on to another stage.</summary>
    SceneBaseRow? stageShown;
    int linesShown = -1;
    int lastRemain = -1;

    protected override void OnCreated()
    {
        plProg1.Show(false);
        plProg2.Show(false);
    }

    protected override void OnEnabled()
    {
        Refresh();
        linesShown = -1;
        RefreshProgress();
    }

    protected override void OnStep()
    {
        fUpdateEllaps += Clock.Delta;
        if (fUpdateEllaps >= fTimeRefreshInterval || Battle.Cur?.SceneConf != stageShown)
            Refresh();
    }

    void Refresh()
    {
        fUpdateEllaps = 0;
        if (Battle.Cur is not { } battle)
            return;

        ShowStage(battle.SceneConf);
        ShowBattleTime(battle.mFightTimeEllaps);
        int remain = Math.Max(0, battle.nNPCCount_Cached - (battle.mStatistics?.nEnemyDieCount ?? 0));
        if (remain == lastRemain)
            return;

        lastRemain = remain;
        ltxtRemainNPC.Write(remain.ToString());
    }

    void ShowStage(SceneBaseRow? stage)
    {
        if (stage == stageShown)
            return;

        stageShown = stage;
        if (stage != null)
            ltxtSceneSerial.Write($"{stage.Sn}/{GameContext.mClient?.mChapterRun.SceneCount ?? 0}");
    }

    public void ShowBattleTime(float ftime)
    {
        int s = (int)MathF.Max(ftime, 0);
        if (s == iLastTime)
            return;

        iLastTime = s;
        ltxtTime.Write($"{s / 60:D2}:{s % 60:D2}");
    }

    /// <summary>Does nothing; kept for scripts.</summary>
    public void ShowCountDown(float ftime, int nMaxTime) { }

    /// <summary>Sets one of four slots. Only the first two that have a name are shown.</summary>
    public void ShowProgress(int nIndex, string? sProgName, string? sProgVal)
    {
        if ((uint)nIndex >= UIPROG_COUNT)
            return;

        arProgName[nIndex] = sProgName ?? "";
        arProgVal[nIndex] = sProgVal ?? "";
        RefreshProgress();
    }

    void RefreshProgress()
    {
        int first = NextNamed(0);
        int second = NextNamed(first + 1);
        ShowLine(first, plProg1, ltxtProg1, ltxtProgV1);
        ShowLine(second, plProg2, ltxtProg2, ltxtProgV2);
        int lines = (first < UIPROG_COUNT ? 1 : 0) + (second < UIPROG_COUNT ? 1 : 0);
        if (lines == linesShown)
            return;

        linesShown = lines;
        if (mProgRepositioner.IsAlive())
            mProgRepositioner.Reposition();
    }

    int NextNamed(int from)
    {
        while (from < UIPROG_COUNT && arProgName[from] == "")
            from++;
        return from;
    }

    void ShowLine(int slot, Node? line, UITextLocalize? name, UITextLocalize? value)
    {
        line.Show(slot < UIPROG_COUNT);
        if (slot >= UIPROG_COUNT)
            return;

        name.Write(arProgName[slot]);
        value.Write(arProgVal[slot]);
    }
}
