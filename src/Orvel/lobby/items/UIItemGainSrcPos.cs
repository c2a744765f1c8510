namespace Orvel;

/// <summary>For scripts: marks where the flying icons of one kind of gained item start.</summary>
public sealed class UIItemGainSrcPos : Component
{
    public int mItemIndex;
}
