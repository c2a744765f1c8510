namespace Orvel;

/// <summary>The battle of a stage. Only in this class can event rules and level logic win or lose the stage.</summary>
public sealed class Battle_PVE : Battle
{
    public readonly BattleMinorObjectiveMgr mMinorObjMgr;

    public Battle_PVE(GameModeStartParam? gsp)
        : base(gsp) => mMinorObjMgr = new(this);

    public static new Battle_PVE? Cur => GameContext.mCurGameMode as Battle_PVE;

    /// <summary>Minor objectives are checked during a pause, too.</summary>
    public override void OnUpdate()
    {
        base.OnUpdate();
        if (!IsReleased)
            mMinorObjMgr.DoUpdate(Clock.Delta);
    }
}
