/*
 * Holds one attribute row of a list: name, number and added number with their formats, plus a
 * shown value, an end value and an animation time that defaults to 1.
 */
namespace Orvel;

public partial class UIGameAttrLine : UIListItem
{
    public eMode mMode;
    public int mSpacingX = 50;
    public UITextLocalize? ltxtAttrName;
    public UITextLocalize? ltxtAttrNum;
    public UITextLocalize? ltxtAttrNumAdd;
    public UIWidgetRepositioner? szAttrNum;
    public string sAttrNumFormat = "";
    public string sAttrNumAddFormat = "";
    public string mTextBeforeTranslation = "";
    public float mAnimateTime = 1f;
    public int mShowValue;
    public int mEndValue;
}
