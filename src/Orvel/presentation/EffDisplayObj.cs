/*
 * Pairs an effect with its tag point, start position and seed option.
 */
namespace Orvel;

public partial class EffDisplayObj
{
    public EfObj? eff;
    public ModelTagPoint? tagBind;
    public Vector3 vStartPos;
    public int nUseAutoRandomSeed = -1;
}
