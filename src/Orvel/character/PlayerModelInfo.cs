/*
 * Supplies the size and bones that PlayerModel copies while it is built; enabling fills in two
 * unset bones by name.
 */
namespace Orvel;

/// <summary>The measures of a character's model, and its main bones.</summary>
public sealed class PlayerModelInfo : Component
{
    public Node? trMotionRoot;
    public Node? trSkeletonRoot;
    public Node? trHitEffect;
    public ClipPlayer? anmMain;
    public float fRoleHeight = 2;
    public float fRoleRadius = 0.3f;
    public float fRoleRotateZ;

    protected override void OnEnabled()
    {
        trMotionRoot ??= Bone("motion");
        // If neither bone exists this stays null, and PlayerModel.OnBuildComplete searches again.
        trHitEffect ??= Bone("Bip01 Spine1") ?? Bone("Bip01");
    }

    Node? Bone(string name) => GameUtils.FindChildRecursive(Node, name);
}
