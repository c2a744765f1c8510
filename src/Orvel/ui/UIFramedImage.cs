/*
 * Holds a list of sprites beside a selection number that starts at 0.
 */
namespace Orvel;

public partial class UIFramedImage
{
    public List<Sprite> lstSprite = [];
    public bool bAutoMakePixPerfect;
    public int nCurrentSel;
    public string sLastSpriteName = "";
}
