namespace Orvel;

/// <summary>Asks the server for another lobby.</summary>
public sealed class GuideAction_ChangeLobby(int id) : GuideAction
{
    readonly int nDestLobby = id;

    public override void UpdateFirst() => GameSend.ReqChangeScene(nDestLobby, null);
}
