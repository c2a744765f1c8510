/*
 * Declares the fields of a PVE button: switchers, NPC pictures, unlock text, scene info and event
 * receivers. Buttons can nest through arSubBtn, which starts as an empty array, so loops over it
 * need no null check.
 */
namespace Orvel;

public partial class UIPVEBtn
{
    public UIChildrenSwitcher? csType;
    public UIChildrenSwitcher? csState;
    public RawImage? rimNPC1;
    public RawImage? rimNPC2;
    public UITextLocalize? ltxtUnlockLevel;
    public string sUnlockLevel = "";
    public UIChildrenSwitcher? csUnlock;
    public Node? trPath;
    public bool bAutoDisableCollider;
    public UISceneInfo? mSceneInfo;
    public UILuaNode? nodeBtn;
    public Node? goEvent;
    public UILuaNode? nodeEvent;
    public string sEvent = "";
    public UIPVEBtn[] arSubBtn = [];
    public bool bLimitedByHistory;
    public int nStar;
    public string mTextBeforeTranslation = "";
    public bool bIsEnable = true;
}
