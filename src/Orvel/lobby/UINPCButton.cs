/*
 * Shows one NPC from NPCRoleConf and reports presses on its card. ShowNPC looks up the
 * configuration and fills the pictures, texts and boss mark from it; an unknown index leaves conf
 * null and the texts without content. Pointer down and up both go through OnPress, which records
 * bPressed and then sends sEvent.
 */
namespace Orvel;

/// <summary>The card of an NPC.</summary>
public sealed class UINPCButton : Component, IPointerDown, IPointerUp
{
    public UITextLocalize? ltxtName;
    public UITextLocalize? ltxtDesc;
    public UITextLocalize? ltxtFeature;
    public UITextLocalize? ltxtMethod;
    public Image? imNPC;
    public RawImage? rimNPC;
    public RawImage? rimStand;
    public Node? goEvent;
    public string sEvent = "";
    public Node? goBoss;

    [NotData]
    public bool bPressed;

    [NotData]
    public int nNPCLvl;

    public RoleNPCConfItem? conf { get; private set; }

    /// <summary>
    /// OnPress ignores a release on an inactive card, so the flag has to be cleared here.
    /// </summary>
    protected override void OnDisabled() => bPressed = false;

    public void ShowNPC(int nNPCIdx, int nLvl, bool bBossGroup)
    {
        conf = NPCRoleConf.Instance.Find(nNPCIdx);
        nNPCLvl = nLvl;
        UIUtils.SetSpriteOrNone(imNPC, conf?.face);
        if (rimNPC.IsAlive())
            UIUtils.SetTexture(rimNPC, conf?.face);
        if (rimStand.IsAlive())
            UIUtils.SetTexture(rimStand, conf?.stand);
        ltxtName.Write(conf?.name);
        // The detail holds up to three parts: "a|b" gives a as description, b as feature and null
        // as method.
        string[] detail = conf?.detail.Split('|') ?? [];
        ltxtDesc.Write(detail.ElementAtOrDefault(0));
        ltxtFeature.Write(detail.ElementAtOrDefault(1));
        ltxtMethod.Write(detail.ElementAtOrDefault(2));
        bPressed = false;
        goBoss.Show(conf != null && (bBossGroup || conf.title == NpcType.Boss));
    }

    public void OnPointerDown(PointerEvent eventData) => OnPress(true);

    public void OnPointerUp(PointerEvent eventData) => OnPress(false);

    public void OnPress(bool bPress)
    {
        if (!Active || !goEvent.IsAlive())
            return;

        bPressed = bPress;
        // Press and release send the same event, so bPressed must be set before it for the
        // receiver to tell them apart.
        goEvent.Send(sEvent, this);
    }
}
