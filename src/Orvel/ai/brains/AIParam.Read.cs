namespace Orvel;

// The cells of a row. Those that a short row lacks read as empty.
public sealed partial class AIParam
{
    public static AIParam Read(LocalTable.Line row)
    {
        float F(int cell) => row.GetContentFloat(cell, 0);
        int I(int cell) => row.GetContentInt(cell, 0);
        ValueRange Range(int cell, float def) => ValueRange.Parse(row.GetContent(cell), def);
        AttackParam Attack(int cell) =>
            new()
            {
                fCD = F(cell),
                AttackDist = Range(cell + 1, 1),
                fProb = F(cell + 3),
                nActParam = I(cell + 4),
            };
        AttackParam Answer(int cell) =>
            new()
            {
                fReqFury = F(cell),
                fDecFury = F(cell + 1),
                fProb = F(cell + 2),
                nActParam = I(cell + 3),
                fCD = F(cell + 4),
            };

        var param = new AIParam
        {
            id = row.GetContent(0),
            brain = row.GetContent(1),
            mIdleParam = new()
            {
                AlarmRange = F(2),
                RoamRange = F(3),
                WaitProb = F(4),
            },
            mApproachParam = new()
            {
                sMoveType = row.GetContent(5),
                fMoveStepInterval = F(6),
                RandomMoveProb = F(7),
                RandomMoveRange = GameUtils.String2Vector2(row.GetContent(8)),
                WaitProb = F(9),
                WaitTime = F(10),
                MoveDestX = Range(11, 1),
                MoveDestZ = F(12),
                MoveToPlayerBackProb = F(13),
                AttackCheckInterval = F(14),
            },
            // The table says how often an attack comes at once and how often after a pause; the rest is broken off.
            mPreAttackParam = new()
            {
                AbortProb = 1 - F(15) - F(16),
                WaitProb = F(16),
                WaitTime = F(17),
            },
            mPreSpecAttackParam = new()
            {
                fReqFury = F(19),
                fHPRatio = F(21),
                AttParam = new()
                {
                    fCD = F(18),
                    fDecFury = F(20),
                    AttackDist = Range(22, 1),
                    fProb = F(24),
                    nActParam = I(25),
                },
            },
            mHitProcParam = new()
            {
                WaitProb = F(41),
                WaitTime = Range(42, 0),
                StandAttack = Answer(43),
                StandUpInstantAttack = Answer(48),
                GroundInstantAttack = Answer(53),
                HitFlyInstantAttack = Answer(58),
                fTriggerFury = F(63),
                fTriggerDecFury = F(64),
            },
            nBornState = I(66),
            fUpdateInterval = F(67),
            arInitCountDown =
            [
                .. new FunctionParamSet(row.GetContent(68)).lstParam.Select(pair => new InitCountDown
                {
                    act = GameUtils.String2IntList(pair.name) is [var act, ..] ? act : 0,
                    cd = GameUtils.String2Float(pair.ToString()),
                }),
            ],
        };
        for (int i = 0; i < param.arAttParam.Length; i++)
            param.arAttParam[i] = Attack(26 + 5 * i);
        param.mHitProcParam.TriggerFuryUstate.Parse(row.GetContent(65));
        return param;
    }
}
