/*
 * Follows letters and tasks from the red dot in the lobby to the gift in the bag, and compares the
 * screen with the server's record. Mail and Tasks each leave their dot dark, which the next part
 * relies on. After that come news that waits for the end of a battle, and a change of day. The
 * last two cases are hard to reach by play, so the leg hands a letter and a new day straight to
 * the client.
 */
using Google.Protobuf;

namespace Orvel.Showcase;

/// <summary>Letters read, emptied and deleted; a task claimed; the red dots of both; and the banner.</summary>
sealed class MailAndTasksLeg : TownLeg
{
    /// <summary>
    /// The list in which Row looks up a letter by its title.
    /// </summary>
    const string Letters = "UIMail/Letters/Rows";
    const string Welcome = "欢迎来到火塘";
    const string Notice = "开窑的暗号";

    public override IEnumerable<object> Play()
    {
        yield return LogIn();
        yield return Dot("UIMail", true);
        yield return Dot("UIQuests", false);
        yield return Mail();
        yield return InvisibleMail();
        yield return Tasks();

        // What is announced during a battle waits for the lobby.
        yield return EnterStage(Practice);
        // Won while the practice battle is running, so that the news of the level and the new hero
        // has to wait.
        yield return HavePassed(KilnYard, BeaconRoof);
        yield return Pause(1);
        yield return Back();
        yield return Tap("UIPause/Leave");
        yield return LobbyStands();
        yield return Reads("UISysBroadCast", Me.GetName());
        yield return Shown("UIHudMsg/Banner");
        // The announcement exists but is hidden while the banner is up; it must come back to 1
        // after the banner and the tip.
        Check(Announcements.Alpha == 0, "the new level does not stand on the announcement");
        Check(Find("UISideTip") == null, "the welcome of the new heroes waits");
        yield return Gone("UIHudMsg/Banner");
        yield return Reads("UISideTip", "小鸢加入了！去「英雄」看看。");
        yield return Until("the announcement is seen again", () => Announcements.Alpha == 1);
        yield return Picture("broadcast");
        yield return Midnight();
    }

    IEnumerable<object> Mail()
    {
        yield return Tap("UILobby/UIMail");
        yield return Tap("the notice", () => Row(Letters, Notice));
        yield return Reads("UIMail/Open", "KILNFIRE");
        Check(Find("UIMail/Open/Delete") != null, "a notice that was read can go");
        // A missing row or dot gives null, which is not false, so the check fails then too.
        Check(Row(Letters, Notice)!.Find("New")?.Active == false, "it has no dot any more");

        // Taken before the gift, so the check holds whatever the player owned.
        long coins = Owned(Codes.ITEM_GOLD);
        yield return Tap("the letter", () => Row(Letters, Welcome));
        UIMailBtn row = Row(Letters, Welcome)!.Get<UIMailBtn>()!;
        // The server's time is in seconds since 1970 in UTC. A value of 3600 is 01:00 there, and
        // is shown as 09:00 at UTC+8.
        var sent = DateTimeOffset.FromUnixTimeSeconds(row.mMail!.src.Createtime).ToLocalTime();
        Check(row.ltxtTime!.Text.Trim() == $"{sent:HH:mm}", "the letter has the time of the player's own clock");
        Check(row.Node.Find("New")!.Active, "the letter keeps its dot until its gifts are taken");
        yield return WideAndNarrow("letter");
        yield return Tap("UIMail/Open/Take");
        yield return Shown("UIMail/Open/Taken");
        Check(!row.Node.Find("New")!.Active, "now the dot is gone");
        Check(Owned(Codes.ITEM_GOLD) == coins + 50, "the letter's coins are in the bag");
        yield return CloseGains();
        yield return Tap("UIMail/Open/Delete");
        // The record keeps a deleted letter and sets a bit in its status, so the wait counts the
        // letters with that bit and expects just one.
        yield return Until(
            "the server has deleted the letter",
            () => Record.Evt.Count(mail => (mail.Status & Codes.MAIL_STATUS_DELETED) != 0) == 1
        );
        Check(Row(Letters, Welcome) == null && Find("UIMail/Open") == null, "the letter is gone from the screen");
        yield return Back();
        yield return Dot("UIMail", false);
    }

    /// <summary>
    /// A letter that is marked as invisible is kept, but not shown. The stand-in writes none, so the leg gives one to
    /// the client.
    /// </summary>
    IEnumerable<object> InvisibleMail()
    {
        // The body is itself JSON inside a JSON string, hence the escaped quotes; its "visible" of
        // 0 hides the letter.
        var record = new Entity.Event { Id = 1, ArgStr = """{"title":"Unseen","body":"{\"visible\":0}"}""" };
        Me.mMailManager.AddUpdateMail(new GameMail(record), true);
        yield return Tap("UILobby/UIMail");
        // Waits until the list is filled; before that, any letter would seem to be missing.
        yield return Reads(Letters, Notice);
        Check(Me.mMailManager.FindByID(1)!.IsNew() && Row(Letters, "Unseen") == null, "the letter is kept unseen");
        yield return Back();
        // The hidden letter still counts as new, yet it must not light the dot.
        yield return Dot("UIMail", false);
    }

    IEnumerable<object> Tasks()
    {
        const int FirstSteps = 110001;
        // The win completes the task, which lights the dot that was dark until now.
        yield return HavePassed(TileMarket);
        yield return CloseGains();
        yield return Dot("UIQuests", true);
        yield return Picture("dots");
        yield return Tap("UILobby/UIQuests");
        yield return Pause(3);
        yield return WideAndNarrow("tasks");
        long coins = Owned(Codes.ITEM_GOLD);
        yield return Tap("UIQuests/Claim");
        // Single throws unless the record has exactly one such task, so a missing or doubled one
        // is noticed as well.
        yield return Until(
            "the server has paid",
            () => Record.Quest.Single(quest => quest.Idx == FirstSteps).ProgC == 1
        );
        Check(Owned(Codes.ITEM_GOLD) == coins + 50, "the task's coins are in the bag");
        yield return Gone("UIQuests/Claim");
        yield return CloseGains();
        yield return Back();
        yield return Dot("UIQuests", false);
    }

    /// <summary>
    /// The reward of a daily task can only be claimed on the same day. The leg announces the next day in place of the
    /// server.
    /// </summary>
    IEnumerable<object> Midnight()
    {
        const int WinsOfTheDay = 115001;
        // Without the row or its button, the comparison is with null and is false for both
        // answers, so the wait cannot pass by accident.
        Step CanClaim(bool so) =>
            Until(
                $"the wins of the day can{(so ? "" : " no longer")} be claimed",
                () => Row("UIQuests/Tasks/Rows", "今日三胜")?.Find("Claim")?.Active == so
            );

        yield return Tap("UILobby/UIQuests");
        yield return CanClaim(true);
        // The day's stamp is set one past that of the task: if the task has 20, the day becomes
        // 21, and the reward is out of date.
        var day = new Entity.Variable
        {
            Idx = Codes.VARIABLE_SEGMENT_SYSTEM_STAMP_DAILY,
            Stamp = Me.mQuestMgr.FindByIdx(WinsOfTheDay)!.src.Stamp + 1,
        };
        var record = new Entity.Any { Type = Codes.OBJECT_VARIABLE, Data = day.ToByteString() };
        // Goes through the client's own handler for received data, so the open window must react
        // as it would to the server.
        DataTreeNodeUtils.OnRecvGetAny(new() { Pid = Codes.OBJECT_SYSTEM, Item = { record } });
        yield return CanClaim(false);
    }
}
