/*
 * Shows one line of a leaderboard: player, rank, score, grade and reward. ShowRankItem stores the
 * item in mRankItem and passes its values to the smaller Show methods, and then tells the script
 * in nodeBtn; a null item goes to ShowNullRank. While enabled, the line listens for newer data
 * about its player and then redraws only the player card.
 */
namespace Orvel;

/// <summary>A line of a leaderboard.</summary>
public sealed class UIRankBtn : TranslatedListItem, GlobalServerUserInfo.Listener
{
    /// <summary>The state of <see cref="csRank"/> from the fourth rank on, and without a rank.</summary>
    const int Unplaced = 3;

    [NotData]
    public RankItem? mRankItem;
    public UIUserBtn? btnUser;

    /// <summary>0 to 2 for the first three ranks, 3 for all others.</summary>
    public UIChildrenSwitcher? csRank;
    public UITextLocalize? ltxtRankNum;
    public string sRankNumFormat = "{0}";
    public UITextLocalize? ltxtScore;
    public string sRankScoreFormat = "{0}";

    /// <summary>
    /// The score, and the score that the next grade requires or, if there is none, the highest grade.
    /// </summary>
    public UITextLocalize? ltxtScore2;
    public string sRankScoreFormat2 = "{0}/{1}";
    public Slider? progScore2;
    public UIChildrenSwitcher? csOP;
    public UIItemButtonList? lstRewBtn;
    public Image? imGrade;
    public UITextLocalize? ltxtGrade;
    public UILuaNode? nodeBtn;

    protected override void OnEnabled() => GlobalServerUserInfo.Instance.AddListener(this);

    protected override void OnDisabled() => GlobalServerUserInfo.Instance.RemoveListener(this);

    public void ShowRankItem(RankItem? itm)
    {
        // This has to be set before ShowScore, which takes the rank type for the grade from it.
        mRankItem = itm;
        if (itm == null)
        {
            ShowNullRank();
            return;
        }
        if (btnUser.IsAlive())
            btnUser.ShowUser(itm.usr);
        ShowRankNum(itm.RankOrder);
        // A score beyond the range of int is clamped, not wrapped: 3000000000 becomes 2147483647.
        ShowScore(int.CreateSaturating(itm.RankScore));
        ShowReward(itm.RankType, itm.RankOrder);
        nodeBtn?.OnEventWithParam("ShowRankItem", ScriptUtils.GetParams1(this));
    }

    public void ShowNullRank()
    {
        mRankItem = null;
        if (btnUser.IsAlive())
            btnUser.ShowNullUser();
        ShowRankNum(0);
        ShowScore(0);
        // ShowScore leaves the grade alone once mRankItem is null, so the grade needs this call of
        // its own.
        ShowGradeWithRankType(0, 0);
        if (lstRewBtn.IsAlive())
            lstRewBtn.Clear();
        nodeBtn?.OnEvent("ShowNullRank");
    }

    /// <summary>0 stands for no rank.</summary>
    public void ShowRankNum(int nRank)
    {
        // Ranks count from 1 and states from 0: rank 1 gives state 0, rank 3 gives 2, and rank 50
        // is capped at 3.
        csRank.Switch(nRank != 0 ? Math.Min(nRank - 1, Unplaced) : Unplaced);
        ltxtRankNum.Write(sRankNumFormat.With(nRank != 0 ? nRank : "-"));
    }

    public void ShowScore(int nScore)
    {
        // Scores below 1 are written as "-", without the format.
        ltxtScore.Write(nScore < 1 ? "-" : sRankScoreFormat.With(nScore));
        if (mRankItem != null)
            ShowGradeWithRankType(nScore, mRankItem.RankType);
    }

    /// <summary>
    /// Finds the grade that the score reaches in the category of the rank type. Category 0 has no
    /// grades; then, as when no grade is found, the texts are emptied and the bar is set to 0.
    /// </summary>
    public void ShowGradeWithRankType(int nScore, int nType)
    {
        int cate = RankConf.Instance.Rank2SceneCate(nType);
        var grade = cate != 0 ? ItemLevelPoint.Instance.FindByCateAndScore(cate, nScore) : null;
        UIUtils.SetSpriteOrNone(imGrade, grade?.Icon);
        ltxtGrade.Write(grade?.Name);
        if (grade == null)
        {
            ltxtScore2.Write("");
            if (progScore2.IsAlive())
                progScore2.Value = 0;
            return;
        }
        var next = ItemLevelPoint.Instance.FindNextLevelConf(cate, nScore);
        ltxtScore2.Write(sRankScoreFormat2.With(nScore, next != null ? next.Point : "-"));
        // The bar covers only the span between two grades: with grades at 100 and 300, a score of
        // 150 fills 50 of 200, while the text reads 150/300. Without a next grade the comparison
        // with null is false, so the bar is full and "-" stands for the missing score. The test
        // also keeps the span above zero.
        if (next?.Point > grade.Point)
            progScore2.ShowShare(nScore - grade.Point, next.Point - grade.Point);
        else
            progScore2.ShowShare(1, 1); // the highest grade
    }

    public void ShowReward(int nType, int nOrder)
    {
        if (lstRewBtn.IsAlive())
            lstRewBtn.ShowItemList(ItemGroupConf.Instance.GetItemsForEvent2(EVENT_RANK_REWARD, nType, nOrder));
    }

    public void OnRecvGSUser(GameUser usr)
    {
        // With no item shown, the left side is null and differs from any ID, so the update is
        // ignored.
        if (mRankItem?.pid != usr.GetID())
            return;

        if (btnUser.IsAlive())
            btnUser.ShowUser(usr);
        nodeBtn?.OnEventWithParam("OnUserUpdate", ScriptUtils.GetParams1(this));
    }

    public void OnGSUserWWWDone() { }

    protected override string[] Formats
    {
        // Getter and setter must keep the same order, because the texts are matched by position.
        get => [sRankNumFormat, sRankScoreFormat];
        set => (sRankNumFormat, sRankScoreFormat) = (value[0], value[1]);
    }
}
