namespace Orvel;

/// <summary>An AI that decides nothing by itself. The code that adds it also pushes its actions.</summary>
public sealed class PlayerAI_Extern : PlayerAI
{
    public override void StartAI()
    {
        Active = true;
        bAIInitOK = true;
    }
}
