namespace Orvel;

public partial class AnimationClipList : Component
{
}
