/*
 * Describes a model's part by tag, renderer and two separately held material references.
 */
namespace Orvel;

public partial class GameModelPart
{
    public string sTag = "";
    public bool bIsEffect;
    public Renderer? mRend;
    public Material? mOriginalMtrl1;
    public Material? mMtrl1;
    public bool bHide;
}
