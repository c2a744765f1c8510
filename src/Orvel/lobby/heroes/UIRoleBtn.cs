namespace Orvel;

/// <summary>The card of a hero, or of a class of heroes.</summary>
public sealed class UIRoleBtn : Component, IPointerClick
{
    public UITextLocalize? ltxtName;
    public UITextLocalize? ltxtUserName;
    public Image? imRole;
    public string sPicRoleFormat = "ItemRole/206{0}";
    public RawImage? rimRole;
    public RawImage? rimRole2;
    public RawImage? rimRole3;
    public string sRoleTexPrefix = "Role/card_";
    public string sRoleTex2Prefix = "Role/card_";
    public string sRoleTex3Prefix = "Role/card_";
    public UITextLocalize? ltxtLvl;
    public string sLvlFormat = "{0}";
    public UITextLocalize? ltxtCombat;
    public string sCombatFormat = "{0}";

    /// <summary>A frame for the rank, which scripts can choose.</summary>
    public UIFramedImage? picRank;

    /// <summary>A second frame for the rank, also for scripts.</summary>
    public UIFramedImage? picRank2;
    public UIList? uilstStar;
    public bool bAutoHidelstStar = true;
    public UIChildrenSwitcher? csStar;

    /// <summary>1 while a hero is shown, 0 for a mere class or nothing.</summary>
    public UIChildrenSwitcher? csHave;
    public Node? goEvent;
    public UILuaNode? nodeEvent;
    public string sEvent = "";

    /// <summary>
    /// The user's slot from which <see cref="ShowRoleByField"/> last took the hero; 0 if it was never called. Slots are
    /// numbered as for <see cref="GameUser.GetRoleAssignByField"/>.
    /// </summary>
    public int nRoleField;

    [NotData]
    public GameRole? mRole;

    [NotData]
    public int nClass;

    /// <summary>Whether the shown hero is the logged-in player's own record, not a copy of it.</summary>
    internal bool ShowsOwned { get; private set; }

    public void ShowRole(GameRole? role)
    {
        if (role == null)
        {
            ShowNullRole();
            return;
        }
        Show(role, role.RoleCls, role.GetLvl(ATTR_UPGRADE_STAR));
        ltxtLvl.Write(sLvlFormat.With(role.GetLvl(ATTR_UPGRADE_LEVEL)));
        ltxtCombat.Write(sCombatFormat.With(role.Combat));
        TellNode();
    }

    public void ShowNullRole()
    {
        Show(null, 0, 0);
        TellNode();
    }

    /// <summary>Shows a class of heroes, without an owner, a level or stars.</summary>
    public void ShowRoleClass(int cls)
    {
        Show(null, cls, 0);
        ltxtLvl.Write("");
        ltxtCombat.Write("");
        TellNode();
    }

    public void ShowRoleByField(int nField)
    {
        nRoleField = nField;
        ShowRole(UserSelf.Cur?.GetRoleAssignByField(nField));
    }

    void Show(GameRole? role, int cls, int stars)
    {
        mRole = role;
        ShowsOwned = role != null && UserSelf.Cur?.lstRoles.FindByID(role.RoleID) == role;
        nClass = cls;
        ShowPicture(rimRole, sRoleTexPrefix);
        ShowPicture(rimRole2, sRoleTex2Prefix);
        ShowPicture(rimRole3, sRoleTex3Prefix);
        ShowSprite(imRole, sPicRoleFormat, cls);
        ShowStar(stars);
        ltxtName.Write(RoleBaseConfig.Instance().FindRoleBaseByClass(cls)?.name);
        ltxtUserName.WriteVerbatim(role?.mParentUser?.GetName());
        csHave.Switch(role != null ? 1 : 0);
    }

    void ShowPicture(RawImage? image, string prefix) => UIUtils.SetTexture(image, nClass != 0 ? prefix + nClass : null);

    internal static void ShowSprite(Image? image, string format, int cls) =>
        UIUtils.SetSpriteOrNone(image, cls != 0 ? format.With(cls) : null);

    public void ShowStar(int nCount)
    {
        uilstStar.Rows(nCount);
        if (bAutoHidelstStar)
            uilstStar.Show(nCount > 0);
        csStar.Switch(nCount);
    }

    void TellNode() => Node.Get<UILuaNode>()?.OnEventWithParam("OnShowRole", ScriptUtils.GetParams1(this));

    public void OnPointerClick(PointerEvent eventData)
    {
        if (IsLive)
            this.Tell(sEvent, goEvent, nodeEvent);
    }
}
