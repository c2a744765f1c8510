namespace Orvel;

// The brain tries out a step in each direction, and compares where the steps would lead.
public sealed partial class PlayerAIBrain_PVP
{
    public struct MoveDestStatus
    {
        public bool bReachable;

        /// <summary>The direction of the step, along x and z.</summary>
        public Vector2 vMoveDir;
        public Vector3 vPos;

        /// <summary>
        /// fDangerNow is the danger of the skill that the target is performing. fDanger holds
        /// <see cref="CalcMoveingDanger"/>: the lower, the better.
        /// </summary>
        public StateInfluenceQuery.Result result;

        public readonly bool IsSafe => bReachable && result.fDangerNow <= 0;
    }

    public abstract class AIState_Move : AIStateBase
    {
        const float frRandMoveLen = 1.5f;
        const float Diagonal = 0.7f;

        /// <summary>Directions whose squared length is below this count as zero.</summary>
        protected const float Still = 0.01f;

        /// <summary>The fraction of a new direction that is added to the steering in one step.</summary>
        protected const float TurnRate = 0.5f;

        static readonly Vector2[] directions =
        [
            default,
            new(-1, 0),
            new(0, 1),
            new(0, -1),
            new(1, 0),
            new(-Diagonal, Diagonal),
            new(Diagonal, -Diagonal),
            new(-Diagonal, -Diagonal),
            new(Diagonal, Diagonal),
        ];

        /// <summary>One possible step in each direction; the first is to stay.</summary>
        public readonly MoveDestStatus[] arMoves = Array.ConvertAll(
            directions,
            dir => new MoveDestStatus { vMoveDir = dir, result = new() }
        );

        /// <summary>The direction in which the brain steers. It turns gradually.</summary>
        protected Vector2 vCurInput;

        protected void _CalcMoveDirStatus()
        {
            if (Player.Battle is not { mGameScene: not null } battle)
                return;

            var area = battle.GetFocusedSection()?.GetRect() ?? default;
            var at = Player.GetPos();
            foreach (ref var move in arMoves.AsSpan())
            {
                move.vPos = at + new Vector3(move.vMoveDir.X, 0, move.vMoveDir.Y) * frRandMoveLen;
                move.bReachable = area.Contains(new(move.vPos.X, move.vPos.Z));
                if (move.bReachable)
                    StateInfluenceQuery.Instance.QueryInfluence(move.vPos, Target, move.result);
                move.result.fDanger = owner.CalcMoveingDanger(move.vPos);
            }
        }

        protected Vector2 _GetFavoriteMoveDir()
        {
            var best = default(Vector2);
            float least = float.MaxValue;
            foreach (ref readonly var move in arMoves.AsSpan())
                if (move.IsSafe && move.result.fDanger < least)
                {
                    best = move.vMoveDir;
                    least = move.result.fDanger;
                }
            return best;
        }

        /// <summary>Whether a step is safe and leads to where the brain wants to go.</summary>
        protected bool HasSafePull()
        {
            foreach (ref readonly var move in arMoves.AsSpan())
                if (move.IsSafe && move.result.fDanger <= 0)
                    return true;
            return false;
        }

        protected bool _IsInDanger() => arMoves[0].result.fDangerNow > 0;

        protected void _ApplyMove(Vector2 v)
        {
            if (owner.mPlayer.IsAlive())
                Player.mInput?.SteerTo(v.LengthSquared() < Still ? default : v);
        }

        /// <summary>Sets off in the best direction.</summary>
        public override void OnStart()
        {
            if (Target == null)
            {
                GoTo(eAIState.idle);
                return;
            }
            _CalcMoveDirStatus();
            vCurInput = _GetFavoriteMoveDir();
            _ApplyMove(vCurInput);
        }

        protected void TurnTo(Vector2 dir)
        {
            if (dir.LengthSquared() > Still)
                vCurInput += TurnRate * dir;
            if (vCurInput != default)
                vCurInput = Vector2.Normalize(vCurInput);
            _ApplyMove(vCurInput);
        }
    }

    /// <summary>Moves in safe directions, and attacks when one of the character's skills reaches the target.</summary>
    public sealed class AIState_MoveAtt : AIState_Move
    {
        const float BearableDanger = 1;

        public override void OnUpdate()
        {
            if (owner.IsPassive)
                return;

            if (Target is not { } target)
            {
                GoTo(eAIState.idle);
                return;
            }
            if (_IsInDanger())
            {
                GoTo(eAIState.counterattack);
                return;
            }
            _CalcMoveDirStatus();
            bool canStand = arMoves[0].result.fDangerNow <= BearableDanger;
            if (!HasSafePull() || (canStand && owner.AskForOwnReach(target)))
                GoTo(eAIState.attack);
            else
                TurnTo(_GetFavoriteMoveDir());
        }
    }

    /// <summary>
    /// Moves in safe directions while neither the attack nor <see cref="ePlayerSkillChain.combo1"/> can start.
    /// </summary>
    public sealed class AIState_MoveDodge : AIState_Move
    {
        /// <summary>The probability, in each step, that the brain attacks all the same.</summary>
        const float Bravery = 0.1f;
        const float Sway = 0.2f;
        const float Damping = 0.8f;

        public override void OnUpdate()
        {
            if (owner.IsPassive)
                return;

            if (Target == null)
            {
                GoTo(eAIState.idle);
                return;
            }
            if (CanUse(ePlayerSkillChain.attack) || CanUse(ePlayerSkillChain.combo1))
            {
                GoTo(eAIState.moveattack);
                return;
            }
            _CalcMoveDirStatus();
            if (_IsInDanger() || !HasSafePull())
                GoTo(eAIState.counterattack);
            else if (AIUtil.Probability(Bravery))
                GoTo(eAIState.attack);
            else
                Weave(_GetFavoriteMoveDir());
        }

        void Weave(Vector2 dir)
        {
            if (dir.LengthSquared() > Still)
                vCurInput += TurnRate * dir + new Vector2(Rng.Range(-Sway, Sway), Rng.Range(-Sway, Sway));
            vCurInput *= Damping;
            if (vCurInput.LengthSquared() > 1)
                vCurInput = Vector2.Normalize(vCurInput);
            _ApplyMove(vCurInput);
        }
    }

    /// <summary>Runs after the target until a chosen skill reaches it.</summary>
    public sealed class AIState_PursueAttack : AIState_Move
    {
        PlayerSkillChain? psc_use;

        public override void OnStart()
        {
            psc_use = owner._GetSkillChainRecommanded(owner.nCurSkChain);
            if (psc_use == null)
                GoTo(eAIState.idle);
        }

        public override void OnUpdate()
        {
            if (Target is not { } target || psc_use?.NextSkill == null)
            {
                GoTo(eAIState.idle);
                return;
            }
            if (owner.Reaches(psc_use))
            {
                GoTo(eAIState.attack);
                return;
            }
            TurnTo(Player.GroundWayTo(target.GetPos()));
        }
    }
}
