namespace Orvel;

/// <summary>Waits until somebody stands in the lobby, but not for ever.</summary>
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
