/*
 * Keeps the current combo and the shown combo as separate numbers, beside the digit pictures,
 * their offsets and the step settings of 1 per 0.01.
 */
namespace Orvel;

public partial class UIComboNumPanel : Component
{
    public Node? goBG;
    public Node? trNumParent;
    public UIFramedImage[] arPics = [];
    public float fStepDuration = 0.01f;
    public int nNumPerStep = 1;
    public UIFramedImage? picRandBG;
    public UITextLocalize? ltxtDamage;
    public float fOffsetXNum1;
    public float fOffsetXNum2;
    public float fOffsetXNum3;
    public float fShowTime = 999f;
    public float fOriNumParentX;
    public int nCurCombo;
    public int nCurShowCombo;
}
