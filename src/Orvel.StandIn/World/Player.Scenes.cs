using System.Numerics;

namespace Orvel.StandIn;

sealed partial class Player
{
    const int AllStars = 0b111;

    /// <summary>A stage's index divided by this is its chapter.</summary>
    const int IdsOfChapter = 1000;

    /// <summary>
    /// Clients send a multiple before they enter a stage. This server refuses any except 1: a stage is always played
    /// once for its price.
    /// </summary>
    [CarriesOut(EVENT_SCENE_MUL)]
    int ChooseMultiple(Entity.Event evt) => evt.ArgB == 1 ? RC_OK : RC_COMMON_INVALID_REQUEST;

    /// <summary>Orders the client into a stage.</summary>
    [CarriesOut(EVENT_SCENE_ENTER)]
    int Enter(Entity.Event evt)
    {
        var scene = Tables.Scene(evt.ArgA);
        if (scene == null)
            return RC_SCENE_NOT_FOUND;
        if (Level < scene.Lvl)
            return RC_SCENE_ENTER_LEVEL_LESS;
        if (!IsOpen(scene))
            return RC_SCENE_ENTER_PRIOR_NEEDED;

        if (!HasTicket(scene))
            return RC_SCENE_ENTER_NO_TICKET;

        RecoverEnergy(evt.Idx);
        if (CountOf(ITEM_STRENGTH) < EnergyOf(scene))
            return RC_COST_LESS;
        if (!Take(scene.CostEnterIdxA, scene.CostEnterNumA, evt.Idx))
            return RC_COST_LESS;

        // Clients ignore an order that equals the last one, so each gets a number of its own.
        SetVariable(Record.Variable, Id, VARIABLE_USER_SCENE, scene.Idx, world.NewId(), "", evt.Idx);
        return RC_OK;
    }

    static int EnergyOf(SceneBaseRow scene) =>
        (scene.CostEnterIdxA == ITEM_STRENGTH ? scene.CostEnterNumA : 0)
        + (scene.CostLeaveIdxA == ITEM_STRENGTH ? scene.CostLeaveNumA : 0);

    bool IsOpen(SceneBaseRow scene)
    {
        var before = Tables.Scene(scene.Idx - 1);
        bool followsInChapter =
            before != null && before.Cate == scene.Cate && before.Idx / IdsOfChapter == scene.Idx / IdsOfChapter;
        int prior = followsInChapter ? before!.Idx : scene.PreA;
        return prior == 0 || HasPassed(prior);
    }

    bool HasPassed(int idx) => VariableOf(VARIABLE_SECTOR_LEVEL_PASSED + idx) > 0;

    /// <summary>
    /// Records that a stage was won: takes the costs that are due at its end, counts the win, and gives rewards and new
    /// heroes.
    /// </summary>
    [CarriesOut(EVENT_SCENE_AUTO)]
    int Pass(Entity.Event evt)
    {
        var scene = Tables.Scene(evt.ArgA);
        if (scene == null)
            return RC_SCENE_NOT_FOUND;
        if (!IsOpen(scene))
            return RC_SCENE_ENTER_PRIOR_NEEDED;

        bool first = !HasPassed(scene.Idx);
        int cause = first ? EVENT_SCENE_PASS_0 : EVENT_SCENE_PASS_N;
        RecoverEnergy(evt.Idx);

        // A battle that was won counts, even when energy has run out on the way.
        TakeUpTo(scene.CostLeaveIdxA, scene.CostLeaveNumA, evt.Idx);
        UseTicket(scene, evt.Idx);
        int winsOfStage = VARIABLE_SECTOR_LEVEL_PASSED + scene.Idx;
        int winsOfCategory = VARIABLE_SEGMENT_LEVEL_PASSED + scene.Cate;
        SetCounter(winsOfStage, VariableOf(winsOfStage) + 1, evt.Idx);
        SetCounter(winsOfCategory, TodayOf(winsOfCategory) + 1, evt.Idx);
        ReachInCategory(ProgressQuest, scene.Cate, scene.Idx, evt.Idx);
        if (first)
            CountUp(StoryQuest, evt.Idx);
        CountUp(DailyQuest, evt.Idx);
        GiveGroup(cause, scene.Idx, 0, cause);
        if (first)
        {
            AnnounceFirstPass(scene);
            JoinAllDue(cause);
        }
        FillLineups(cause);
        return RC_OK;
    }

    /// <summary>
    /// Adds stars to those of a stage. They are bits, and are never lost again. The player gets a reward when he has
    /// all three for the first time.
    /// </summary>
    void SetStars(int scene, int stars, int evt)
    {
        int before = VariableOf(VARIABLE_SECTOR_LEVEL + scene);
        int now = (before | stars) & AllStars;
        SetVariable(Record.Variable, Id, VARIABLE_SECTOR_LEVEL + scene, now, 0, "", evt);
        if (now == AllStars && before != AllStars)
            GiveGroup(EVENT_VARIABLE_SET, VARIABLE_SECTOR_LEVEL + scene, 0, evt);

        int cate = Tables.Scene(scene)?.Cate ?? 0;
        int sum = Tables
            .Scenes.Where(row => row.Cate == cate)
            .Sum(row => BitOperations.PopCount((uint)VariableOf(VARIABLE_SECTOR_LEVEL + row.Idx)));
        ReachInCategory(StarQuest, cate, sum, evt);
    }
}
