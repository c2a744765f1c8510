/*
 * Holds the skill, labels, arrow and selection flag of one slot in a list.
 */
namespace Orvel;

public partial class UISkillSlot : UIListItem
{
    public Node? goEvent;
    public SkillItem? mSkItem;
    public UITextLocalize? ltxtName;
    public UITextLocalize? ltxtLv;
    public int nSlotField;
    public Node? goArrow;
    public UITextLocalize? ltxtOpenLvl;
    public UIEffectObjSpawn? effEquiping;
    public bool bSel;
}
