namespace Orvel;

/// <summary>One condition of a stage's stars, with its number in another colour.</summary>
public sealed class UIBattleObjectiveLine : Component
{
    const string EndColor = "</color>";

    public UITextLocalize? ltxtObj;
    public UIChildrenSwitcher? csSucc;
    public string sTextColor = "<color=#373634>";
    public string sNumColor = "<color=#CE2200>";
    public string sTextDisableColor = "<color=#373634>";

    public void ShowObjective(SceneBaseRow? sconf, int idx, int st)
    {
        if (sconf == null || !UIBattleStarPl.Condition(sconf, idx, out string func, out string arg))
            return;

        if (BattleStar.Instance.GetBrief(func, arg) is { } status)
            ShowObjectiveDetail(status.text, status.numbertext, "", st);
    }

    /// <summary>Replaces "#REQ#" in the format by the requirement, and "#STAT#" by how far it is met.</summary>
    public void ShowObjectiveDetail(string sFormat, string sReq, string sStat, int st)
    {
        // Translated before the number gets its colour tags: they would divide the text into pieces that have no
        // translation.
        string format = DirectTranslationMgr.Find(sFormat);
        bool isOpen = st == 0;
        string color = isOpen ? sTextColor : sTextDisableColor;
        string required = isOpen ? sNumColor + sReq + EndColor : sReq;
        ltxtObj.WriteVerbatim(color + format.Replace("#REQ#", required).Replace("#STAT#", sStat) + EndColor);
        csSucc.Switch(st);
    }
}
