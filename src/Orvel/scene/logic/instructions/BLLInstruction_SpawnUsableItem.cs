namespace Orvel;

/// <summary>Lays down things to pick up.</summary>
public sealed class BLLInstruction_SpawnUsableItem : BLLInstruction_Implement
{
    public override void DoStart() => Battle?.mPickableUsableItemObjMgr?.SpawnItem(Int(1), Int(2), Place(0));
}
