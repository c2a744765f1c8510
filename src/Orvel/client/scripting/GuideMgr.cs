/*
 * Forwards calls from the tutorial's scripts to the client's guide classes and keeps no state of
 * its own. The AddGuideAction methods wrap their arguments in a new action object and hand it to
 * the GuideActionMgr instance, which ClearGuideAction and SetChangeSceneFlag address too. Messages
 * go to UIOpGuideBlocker, and the guide form is read and written in FunctionGuideStatus, so a
 * change made there shows here at once.
 */
using Vorn.Lua;

namespace Orvel;

/// <summary>Shortcuts for the tutorial's scripts: what the guide does next, and what it shows.</summary>
[Script("ScriptInterface.GuideMgr")]
public static class GuideMgr
{
    public static GuideActionMgr ActionMgr => GuideActionMgr.Instance();
    public static Node? goGuideForm
    {
        get => FunctionGuideStatus.goGuideForm;
        set => FunctionGuideStatus.goGuideForm = value;
    }

    public static void ShowGuideMsg(string msg) => UIOpGuideBlocker.ShowUI(msg);

    public static void HideGuideMsg() => UIOpGuideBlocker.HideUI();

    public static void AddGuideAction_Wait(float time) => ActionMgr.AddAction(new GuideAction_Wait(time));

    public static void AddGuideAction_WaitForNPCLoad(int nSerial, float time) =>
        ActionMgr.AddAction(new GuideAction_WaitForNPCLoad(nSerial, time));

    public static void AddGuideAction_InteractNPC(int nSerial, int nQuest) =>
        ActionMgr.AddAction(new GuideAction_InteractNPC(nSerial, nQuest));

    public static void AddGuideAction_InvokeScript(string script) =>
        ActionMgr.AddAction(new GuideAction_Script(script));

    public static void AddGuideAction_ChangeLobby(int idx) => ActionMgr.AddAction(new GuideAction_ChangeLobby(idx));

    public static void SetChangeSceneFlag() => ActionMgr.SetChangeSceneFlag(true);

    public static void ClearGuideAction() => ActionMgr.Clear();

    /// <summary>Does nothing; scripts may call it.</summary>
    public static void LogGuideEvent(int point) { }

    /// <summary>Does nothing; scripts may call it.</summary>
    public static void SetAutoBattleInterestedItem(int idx, int num) { }

    /// <summary>
    /// Collects the UIGuideFocus components below comp's node, then takes the first in that order
    /// whose sTag equals the tag exactly, including case. Null means that comp is not alive or that
    /// no tag matched.
    /// </summary>
    public static UIGuideFocus? FindGuideFocusInChildren(Component? comp, string tag)
    {
        if (!comp.IsAlive())
            return null;

        var all = new List<UIGuideFocus>();
        comp.Node.AllBelow(all, true);
        return all.Find(focus => focus.sTag == tag);
    }
}
