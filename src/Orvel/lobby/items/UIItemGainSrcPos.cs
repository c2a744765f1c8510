namespace Orvel;

/// <summary>Marks the place where scripts start the flying icons of one kind of gained item.</summary>
public sealed class UIItemGainSrcPos : Component
{
    public int mItemIndex;
}
