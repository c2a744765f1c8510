/*
 * Keeps the player's progress in quests and pays out the rewards for it. Wins and stars arrive
 * through CountUp, which adds one, or ReachInCategory, which passes an absolute value; both end in
 * Reach, which stores and pushes the result. Claim then pays the steps above ProgC, the last one
 * claimed, as far as ProgS allows. Each path gets its quest from QuestOf, which creates or resets
 * it first.
 */
namespace Orvel.StandIn;

sealed partial class Player
{
    // Types of quests, and what each counts.
    const int StoryQuest = 1; // stages won for the first time
    const int ProgressQuest = 3; // the furthest stage that was won
    const int StarQuest = 13; // stars
    const int DailyQuest = 15; // all wins

    Entity.Quest? QuestOf(int idx)
    {
        var quest = Record.Quest.FirstOrDefault(quest => quest.Idx == idx);
        if (quest == null)
        {
            if (Tables.Quest(idx) == null)
                return null;

            quest = new Entity.Quest
            {
                Id = world.NewId(),
                Pid = Id,
                Idx = idx,
                Createtime = Now,
                Stamp = Now,
            };
            Record.Quest.Add(quest);
        }
        // A daily quest starts over each day.
        if (Tables.Quest(idx)?.VariableSys == VARIABLE_SEGMENT_SYSTEM_STAMP_DAILY && quest.Stamp < world.DayStart)
        {
            // Reach and Claim renew the stamp, so an older one means that both numbers belong to
            // an earlier day. Clearing ProgC lets the steps be claimed again.
            quest.ProgS = 0;
            quest.ProgC = 0;
            quest.Stamp = Now;
        }
        return quest;
    }

    void Reach(int idx, int progress, int evt)
    {
        var quest = QuestOf(idx);
        // Progress only rises: winning stage 1003 after 1005 leaves ProgS at 1005.
        if (quest == null || quest.ProgS >= progress)
            return;

        quest.ProgS = progress;
        quest.Stamp = Now;
        Push(evt, OBJECT_QUEST, quest);
    }

    void ReachInCategory(int questType, int cate, int progress, int evt)
    {
        foreach (var row in Tables.QuestsOfCategory(questType, cate))
            Reach(row.Idx, progress, evt);
    }

    void CountUp(int questType, int evt)
    {
        foreach (var row in Tables.Quests)
            if (row.Type == questType && QuestOf(row.Idx) is { } quest)
                Reach(row.Idx, quest.ProgS + 1, evt);
    }

    /// <summary>Gives the rewards of all steps up to the claimed one, except those that were given before.</summary>
    [CarriesOut(EVENT_QUEST_PROG_C_SET, EVENT_QUEST_PROG_C_INC)]
    int Claim(Entity.Event evt)
    {
        var quest = QuestOf(evt.ArgA);
        if (quest == null)
            return RC_QUEST_NOT_FOUND;
        if (evt.ArgB > quest.ProgS)
            return RC_QUEST_NOT_FINISHED;
        if (evt.ArgB <= quest.ProgC)
            return RC_QUEST_FINISHED;

        // ToArray runs the filter before ProgC moves; run later, it would find no steps. With
        // ProgC 2 and a claim of 5, rows for 3, 3 and 5 yield 3 and 5, since GiveGroup itself goes
        // through all rows of a step.
        int[] steps = Tables
            .Groups.Where(row =>
                row.Evt == EVENT_QUEST_PROG_C_SET
                && row.ArgA == quest.Idx
                && row.ArgB > quest.ProgC
                && row.ArgB <= evt.ArgB
            )
            .Select(row => row.ArgB)
            .Distinct()
            .ToArray();
        quest.ProgC = evt.ArgB;
        quest.Stamp = Now;
        Push(evt.Idx, OBJECT_QUEST, quest);
        foreach (int step in steps)
            GiveGroup(EVENT_QUEST_PROG_C_SET, quest.Idx, step, evt.Idx);
        return RC_OK;
    }
}
