/*
 * Builds an AIParam from one table row by fixed cell numbers, so a column that is inserted or
 * moved in the table shifts the meaning of the cells after it unless the numbers here change too.
 * Small local functions read single values, and Attack and Answer read whole blocks from a first
 * cell. The initializer fills most of the object; the three ordinary attacks and the fury states
 * follow once it exists.
 */
namespace Orvel;

// Reads a row. Cells that are missing at its end read as empty.
public sealed partial class AIParam
{
    public static AIParam Read(LocalTable.Line row)
    {
        float Number(int cell) => row.GetContentFloat(cell, 0);
        int Integer(int cell) => row.GetContentInt(cell, 0);
        ValueRange Range(int cell, float def) => ValueRange.Of(row.GetContentFloats(cell), def);
        // Covers five cells, of which cell + 2 is not asked for: Attack(31) takes the cooldown
        // from 31, the distance from 32, the probability from 34 and the act from 35. Both fury
        // fields stay 0.
        AttackParam Attack(int cell) =>
            new()
            {
                fCD = Number(cell),
                AttackDist = Range(cell + 1, 1),
                fProb = Number(cell + 3),
                nActParam = Integer(cell + 4),
            };
        // Also five cells, but in another order than Attack, with the cooldown last: Answer(48)
        // takes the fury from 48 and 49, the probability from 50, the act from 51 and the cooldown
        // from 52. AttackDist keeps its default.
        AttackParam Answer(int cell) =>
            new()
            {
                fReqFury = Number(cell),
                fDecFury = Number(cell + 1),
                fProb = Number(cell + 2),
                nActParam = Integer(cell + 3),
                fCD = Number(cell + 4),
            };

        // AIParamMgr accepts rows of 42 cells, so everything from cell 42 on may be missing, and
        // the numbers there are then 0. For the abort probability, 0.5 in cell 15 and 0.3 in cell
        // 16 give 0.2, while two empty cells give 1.
        var param = new AIParam
        {
            id = row.GetContent(0),
            brain = row.GetContent(1),
            mIdleParam = new()
            {
                AlarmRange = Number(2),
                RoamRange = Number(3),
                WaitProb = Number(4),
            },
            mApproachParam = new()
            {
                sMoveType = row.GetContent(5),
                fMoveStepInterval = Number(6),
                RandomMoveProb = Number(7),
                RandomMoveRange = row.GetContentVector2(8),
                WaitProb = Number(9),
                WaitTime = Number(10),
                MoveDestX = Range(11, 1),
                MoveDestZ = Number(12),
                MoveToPlayerBackProb = Number(13),
                AttackCheckInterval = Number(14),
            },
            // The probability that an attack is aborted is 1 minus cells 15 and 16. Cell 16 is also the probability of
            // a pause before an attack that is not aborted.
            mPreAttackParam = new()
            {
                AbortProb = 1 - Number(15) - Number(16),
                WaitProb = Number(16),
                WaitTime = Number(17),
            },
            mPreSpecAttackParam = new()
            {
                fReqFury = Number(19),
                fHPRatio = Number(21),
                AttParam = new()
                {
                    fCD = Number(18),
                    fDecFury = Number(20),
                    AttackDist = Range(22, 1),
                    fProb = Number(24),
                    nActParam = Integer(25),
                },
            },
            mHitProcParam = new()
            {
                WaitProb = Number(41),
                WaitTime = Range(42, 0),
                StandAttack = Answer(43),
                StandUpInstantAttack = Answer(48),
                GroundInstantAttack = Answer(53),
                HitFlyInstantAttack = Answer(58),
                fTriggerFury = Number(63),
                fTriggerDecFury = Number(64),
            },
            nBornState = Integer(66),
            fUpdateInterval = Number(67),
            arInitCountDown =
            [
                .. new FunctionParamSet(row.GetContent(68)).lstParam.Select(pair => new InitCountDown
                {
                    act = GameUtils.String2IntList(pair.name) is [var act, ..] ? act : 0,
                    cd = GameUtils.String2Float(pair.ToString()),
                }),
            ],
        };
        // The blocks lie five cells apart and end at cell 40, just before the hit parameters at
        // 41.
        param.arAttParam[0] = Attack(26);
        param.arAttParam[1] = Attack(31);
        param.arAttParam[2] = Attack(36);
        // Parse fills the struct in place, so this must come after the initializer has assigned
        // mHitProcParam. It works because that is a field; through a property, Parse would fill a
        // copy.
        param.mHitProcParam.TriggerFuryUstate.Parse(row.GetContentNumbers(65));
        return param;
    }
}
