namespace Orvel;

/// <summary>An AI without a will of its own: whoever added it pushes its actions.</summary>
public sealed class PlayerAI_Extern : PlayerAI
{
    public override void StartAI()
    {
        Active = true;
        bAIInitOK = true;
    }
}
