/*
 * Shows a player's card: name, head picture, class, level, combat and online state. ShowUser fills
 * it from a GameUser and keeps that in mUser; null goes to ShowNullUser, which empties the card
 * and sets csHave to 0. UIPrivateChat and UIRankBtn call ShowUser again when newer data arrives,
 * so it must be repeatable. A click passes the card itself to the script, which can read mUser
 * from it.
 */
namespace Orvel;

/// <summary>The card of a player.</summary>
public sealed class UIUserBtn : TranslatedWidget, IPointerClick
{
    /// <summary>The variable that says which head picture a player has chosen. Its value is a kind of item.</summary>
    const int HeadVariable = VARIABLE_SEGMENT_ITEM_ARMED + (int)ClientDef.ItemField.ITEM_FIELD_USER_ICON;

    /// <summary>The head picture of those who have chosen none.</summary>
    const int DefaultHead = 600001;

    public UITextLocalize? ltxtName;
    public UIItemButton? btnUserHead;
    public Image? imRole;

    /// <summary>"{0}" is the class of the current hero.</summary>
    public string sPicRoleFormat = "";
    public RawImage? rimRole;
    public UITextLocalize? ltxtLvl;
    public UITextLocalize? ltxtCombat;
    public string sRoleTexPrefix = "Role/card_";
    public string sLvlFormat = "Lv {0}";
    public UIChildrenSwitcher? csOnline;

    /// <summary>0 while nobody is shown.</summary>
    public UIChildrenSwitcher? csHave;
    public UITextLocalize? ltxtOfflineTime;

    [NotData]
    public GameUser? mUser;
    public UILuaNode? nodeEvent;
    public string sClickEvent = "";

    public void ShowUser(GameUser? usr)
    {
        if (usr == null)
        {
            ShowNullUser();
            return;
        }
        mUser = usr;
        // The name is the player's own text and is written verbatim, unlike the other labels.
        ltxtName.WriteVerbatim(usr.GetName());
        ShowUserHead(usr.mVar.GetVariableNum(HeadVariable, DefaultHead));
        // A player without a current hero counts as class 0, which shows no card picture.
        ShowClass(usr.mRole?.RoleCls ?? 0);
        ltxtLvl.Write(sLvlFormat.With(usr.UserLvl));
        ltxtCombat.Write((usr.MainAttrAddRolesAttr?.combat ?? 0).ToString());
        int away = usr.GetOfflineSeconds();
        // Less than one second away counts as online: 0 gives state 1, 90 gives state 0.
        csOnline.Switch(away < 1 ? 1 : 0);
        csHave.Switch(1);
        ltxtOfflineTime.Write(GameTime.FormatTimeSpanShort(away, false));
    }

    public void ShowNullUser()
    {
        mUser = null;
        ltxtName.Write("");
        ShowUserHead(0);
        ShowClass(0);
        ltxtLvl.Write("");
        ltxtCombat.Write("0");
        csHave.Switch(0);
    }

    public void ShowUserHead(int nItemIdx)
    {
        // The head button shows items, so the picture's number is wrapped in a temporary item with
        // a count of 1.
        if (btnUserHead.IsAlive())
            btnUserHead.ShowItem(Item.CreateTempItem(nItemIdx, 1));
    }

    void ShowClass(int cls)
    {
        // The class number completes the path: with the default prefix, class 3 loads
        // "Role/card_3". Class 0 passes null instead of a path.
        UIUtils.SetTexture(rimRole, cls != 0 ? sRoleTexPrefix + cls : null);
        UIRoleBtn.ShowSprite(imRole, sPicRoleFormat, cls);
    }

    public void OnPointerClick(PointerEvent eventData)
    {
        if (IsLive)
            OnClick();
    }

    /// <summary>
    /// The check for IsLive is in OnPointerClick only, so a direct call sends the event regardless.
    /// </summary>
    public void OnClick() => nodeEvent?.OnEventWithParam(sClickEvent, ScriptUtils.GetParams1(this));

    protected override string[] Formats
    {
        // Only the level format is offered here; sPicRoleFormat belongs to a picture and not to a
        // text.
        get => [sLvlFormat];
        set => sLvlFormat = value[0];
    }
}
