namespace Orvel;

/// <summary>Waits until an NPC stands in the lobby, but only for the given time.</summary>
public sealed class GuideAction_WaitForNPCLoad(int npcsn, float time) : GuideAction
{
    readonly int nNpcsn = npcsn;
    float fWait = time;
    bool bEnd;

    public override void Update(float time)
    {
        fWait -= time;
        bEnd = fWait < 0 || Lobby.Cur?.GetNPCBySn(nNpcsn) != null;
    }

    public override bool IsEnd() => bEnd;
}
