/*
 * Spawns nothing if parameter 0 is empty or parameter 1 is zero; otherwise places and turns the
 * new weapon.
 */
namespace Orvel;

/// <summary>Lays down a weapon.</summary>
public sealed class BLLInstruction_SpawnWeapon : BLLInstruction_Implement
{
    public override void DoStart()
    {
        if (Text(0) == "" || Int(1) == 0 || Battle?.SpawnWeaponObj(Text(0), Int(1)) is not { } weapon)
            return;

        weapon.bHitDrop = true;
        weapon.SetPos(Place(2));
        weapon.SetFace(Float(3));
    }
}
