/*
 * Bundles the options that GameModel.DoInit takes; the flags start false, and the static Default
 * is null until assigned.
 */
namespace Orvel;

public partial class GameModelStartParams
{
    public bool bInitTagPt;
    public bool bEnsurePartMaterialAndAnimator;
    public ebValidatePartShaderMethod eValidatePartShader;
    public bool bRebindEfBind;
    public Node? trRebindEfPubParent;
    public static GameModelStartParams? Default;
}
