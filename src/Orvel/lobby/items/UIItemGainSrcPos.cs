namespace Orvel;

/// <summary>Marks where a gain of one kind of item starts from; for scripts.</summary>
public sealed class UIItemGainSrcPos : Component
{
    public int mItemIndex;
}
