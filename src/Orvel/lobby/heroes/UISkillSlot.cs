/*
 * Holds one skill, shows its icon and name, and reports clicks to goEvent. ShowSkill and
 * ShowNullSkill both set mSkItem, which a receiver of the click can read from the slot it is
 * handed.
 */
namespace Orvel;

/// <summary>A slot that shows a skill.</summary>
public sealed class UISkillSlot : UIListItem, IPointerClick
{
    public Node? goEvent;

    [NotData]
    public SkillItem? mSkItem;
    public Image? imIcon;
    public UITextLocalize? ltxtName;
    public UITextLocalize? ltxtLv;

    // Only scripts read the fields from here on.
    public Image? imEquipped;
    public int nSlotField;
    public Node? goArrow;
    public Animator? antOP;
    public Image? imIconRemove;
    public Image? imBG;
    public UITextLocalize? ltxtOpenLvl;
    public UIEffectObjSpawn? effEquiping;

    [NotData]
    public bool bSel;

    [NotData]
    public Vector3 vIconOriPos;

    protected override void OnCreated()
    {
        // Records where the icon sits at creation, before anything has moved it through this slot;
        // without an icon the field stays at zero.
        if (imIcon.IsAlive())
            vIconOriPos = imIcon.Node.LocalPosition;
    }

    public void ShowSkill(SkillItem? skit)
    {
        mSkItem = skit;
        // A null skill only clears mSkItem; icon and texts are emptied by ShowNullSkill.
        if (skit == null)
            return;

        // Undoes the hiding done by ShowNullSkill.
        imIcon.Show(true);
        UIUtils.SetSpriteOrNone(imIcon, skit.skdetail?.icon);
        ltxtName.Write(skit.skdetail_base?.name);
    }

    public void ShowNullSkill()
    {
        mSkItem = null;
        imIcon.Show(false);
        ltxtName.Write("");
        ltxtLv.Write("");
    }

    public void SelSelection(bool b) => bSel = b;

    /// <summary>Does nothing; scripts may call it.</summary>
    public void ShowAsNext(bool b) { }

    public void OnPointerClick(PointerEvent eventData)
    {
        // An empty slot sends the event too, so the receiver has to expect a null mSkItem.
        if (IsLive)
            goEvent?.Send("OnSelectSkillSlot", this);
    }
}
