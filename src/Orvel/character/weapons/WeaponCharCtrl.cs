namespace Orvel;

/// <summary>Moves a weapon that nobody holds; it bounces off walls.</summary>
public sealed class WeaponCharCtrl : GameSceneEntityCharCtrl
{
    public WeaponObj? mOwner;

    public override void OnMoveHit(in MoveHit hit)
    {
        if (hit.Normal.Y < ClientSettings.fCharacterWallReboundMaxY)
            _vVelocity = Num.Reflect(_vVelocity, hit.Normal) * ClientSettings.fCharacterWallReboundStrDefault;
    }
}
