namespace Orvel;

/// <summary>Turns the character round and round.</summary>
public sealed class UstateLogic_Rotate : UstateLogic
{
    public override void Update(float fTime) => Player.SetFace(Player.GetFace() + mValue * fTime);
}
