/*
 * Gives the states of the brain their shared access to character, target and skills, and holds the
 * idle state, which waits until there is a target.
 */
namespace Orvel;

public sealed partial class PlayerAIBrain_PVP
{
    /// <summary>One state of the brain. The current one decides what the character does.</summary>
    public abstract class AIStateBase
    {
        public eAIState state;
        public PlayerAIBrain_PVP owner = null!;

        protected PlayerObj Player => owner.mPlayer!;
        protected PlayerObj? Target => owner.GetTarget();

        public virtual void OnStart() { }

        public virtual void OnUpdate() { }

        public virtual void OnEnd() { }

        public virtual string GetStatusString() => "";

        protected bool CanUse(ePlayerSkillChain slot) => owner.Skills?.CanUseChain((int)slot) == true;

        /// <summary>
        /// Runs the next state's OnStart before it returns, so code after a call runs when the
        /// brain has already moved on.
        /// </summary>
        protected void GoTo(eAIState next) => owner._ChangeState(next);
    }

    public sealed class AIState_Idle : AIStateBase
    {
        public override void OnStart()
        {
            if (owner.mPlayer.IsAlive())
                Player.mInput?.ClearOnce();
        }

        public override void OnUpdate()
        {
            // DoUpdate has already scanned for a missing target before this call.
            if (Target != null)
                GoTo(eAIState.movedodge);
        }
    }
}
