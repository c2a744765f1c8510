/*
 * Creates, moves, highlights and removes the people on the dialog screen. The name that a line
 * gives is the key: a 3D figure carries it on its own node, a painted person on its row, and the
 * face at the side in sSideFaceName. Creating appends a row and places it; later operations look
 * the row up by name and do nothing if it is absent. RefreshTexFocusSwitch compares these names
 * with sCurFocusName to show who is speaking. _ReleaseCast empties both lists.
 */
namespace Orvel;

// Who is on the screen: figures in three dimensions, painted ones, and a face at the side.
public partial class UINPCDialog
{
    /// <summary>The positions at which 3D figures can stand.</summary>
    public UIList? uilstPlayerPos;

    /// <summary>A row for each 3D figure.</summary>
    public UIList? uilstPlayer3D;

    /// <summary>The positions at which painted people can stand.</summary>
    public UIList? uilstPlayerTexPos;

    /// <summary>A row for each painted person: a picture, and maybe an animator with "Front" and "Back".</summary>
    public UIList? uilstPlayerTex;

    /// <summary>The tint of painted people who are not speaking.</summary>
    public Color clTexGray = new(0.5f, 0.5f, 0.5f, 1);

    /// <summary>The material effect on 3D figures who are not speaking.</summary>
    public string sPlayerBlackMtrlEffPath = "";

    /// <summary>The face at the side. Its states: speaking, silent.</summary>
    public UIChildrenSwitcher? csSideFace;
    public RawImage? rimSideFace;
    /// <summary>
    /// Compared with sCurFocusName to choose the state of csSideFace.
    /// </summary>
    public string sSideFaceName = "";

    /// <summary>The name of the last speaker. Empty after a "Text" line, even if that shows a name.</summary>
    [NotData]
    public string sCurFocusName = "";

    /// <summary>
    /// Covers the two lists only; the face at the side is removed by _DeleteSideFace.
    /// </summary>
    void _ReleaseCast()
    {
        _ReleaseRows(uilstPlayer3D);
        _ReleaseRows(uilstPlayerTex);
    }

    static void _ReleaseRows(UIList? rows)
    {
        // The rows must be out of use first, because the call below destroys only hidden children.
        rows.Rows(0);
        if (rows.IsAlive())
            rows.DestroyAllHiddenChild();
    }

    /// <summary>
    /// Null if the row has no view, the view has no figure, or the figure is no longer alive.
    /// </summary>
    static PlayerObjForGUI? FigureOf(UIListItem row) =>
        row.Node.Below<UIPlayer3D>()?.mPlayerObj is { } figure && figure.IsAlive() ? figure : null;

    /// <summary>
    /// The name is read from the figure, not the row, so a row without a live figure is never
    /// found.
    /// </summary>
    UIListItem? _FindRole(string name)
    {
        for (int i = 0; uilstPlayer3D.IsAlive() && i < uilstPlayer3D.ActiveCount; i++)
            if (uilstPlayer3D.At(i) is { } row && FigureOf(row)?.Node.Name == name)
                return row;
        return null;
    }

    UIListItem? _FindPicture(string name)
    {
        for (int i = 0; uilstPlayerTex.IsAlive() && i < uilstPlayerTex.ActiveCount; i++)
            if (uilstPlayerTex.At(i) is { } row && row.Node.Name == name)
                return row;
        return null;
    }

    /// <summary>
    /// Moves a row to a place, over time if seconds is above 0, otherwise at once. A null row, as
    /// from a failed search, is ignored; if the place is missing, the row stays where it is.
    /// </summary>
    static void _Place(UIListItem? row, UIList? places, int position, float seconds)
    {
        if (row == null)
            return;

        if (!places.IsAlive() || places.At(position) is not { } place)
        {
            LogMgr.LogOnce(LogMgr.LOG_DEVELOPER, $"The dialog screen has no place {position}");
            return;
        }
        if (seconds > 0)
        {
            // The row is its own starting point, so it sets off from wherever it stands now.
            TweenTransform.Begin(row.Node, seconds, row.Node, place.Node);
            return;
        }
        // A move still in progress would overwrite the values set below, so it is switched off
        // first.
        _Stop<TweenTransform>(row.Node);
        row.Node.Position = place.Node.Position;
        row.Node.LocalRotation = place.Node.LocalRotation;
        row.Node.LocalScale = place.Node.LocalScale;
    }

    /// <summary>Parameters: "name,position,seconds". The position is an index in <paramref name="places"/>.</summary>
    static void _Move(UIListItem? row, UIList? places, in Params p) =>
        _Place(row, places, p.Int(1), p.Float(2, DefaultMoveSeconds));

    static void _Stop<T>(Node node)
        where T : Tween
    {
        if (node.Get<T>() is { } tween)
            tween.Active = false;
    }

    static void _Remove(UIListItem? row, UIList? rows)
    {
        // Hidden first, since only hidden children are destroyed next.
        row.Show(false);
        if (rows.IsAlive())
            rows.DestroyAllHiddenChild();
    }

    /// <summary>
    /// A name that is already present is only moved, and its class stays: "A,3,1" and then "A,5,2"
    /// leave A with class 3 at position 2.
    /// </summary>
    void _CreateRole(string name, int cls, int position)
    {
        if (_FindRole(name) is { } known)
        {
            _Place(known, uilstPlayerPos, position, 0);
            return;
        }
        if (!uilstPlayer3D.IsAlive() || uilstPlayer3D.DuplicateAppendOne() is not { } row)
            return;

        _Place(row, uilstPlayerPos, position, 0);
        if (row.Node.Below<UIPlayer3D>() is not { } view)
            return;

        // The number is looked up as a player class first, and only then as an NPC. For a player
        // class, the user's own role of that class is preferred to a general figure.
        if (RoleBaseConfig.Instance().FindRoleBaseByClass(cls) != null)
        {
            if (UserSelf.Cur?.lstRoles.FindByClass(cls) is { } own)
                view.ShowPlayer(own, null);
            else
                view.ShowPlayerByCls(cls, null);
        }
        else if (NPCRoleConf.Instance.Find(cls) is { } npc)
            view.ShowNPC(npc);
        else
            LogMgr.LogWarning(LogMgr.LOG_FUNCTION, $"Dialog {mDlgRun.mDlgConf?.idx}: nobody is of class {cls}");
        // Only now can there be a figure to name. Without this name, _FindRole could not find it,
        // nor could the highlighting match it to the speaker.
        if (view.mPlayerObj.IsAlive())
            view.mPlayerObj.Node.Name = name;
    }

    void _ActRole(string name, int act)
    {
        if (_FindRole(name) is { } row)
            FigureOf(row)?.SetAction(act);
    }

    void _DeleteRole(string name)
    {
        // The name display is switched even if no figure has this name.
        csName.Switch(NoName);
        _Remove(_FindRole(name), uilstPlayer3D);
    }

    void _CreateSideFace(string name, string texture)
    {
        sSideFaceName = name;
        csSideFace.Show(true);
        UIUtils.SetTexture(rimSideFace, texture);
    }

    void _DeleteSideFace()
    {
        csSideFace.Show(false);
        UIUtils.SetTexture(rimSideFace, "");
    }

    void _CreatePicture(string name, string texture, int position)
    {
        if (_FindPicture(name) is { } known)
        {
            _Place(known, uilstPlayerTexPos, position, 0);
            return;
        }
        if (!uilstPlayerTex.IsAlive() || uilstPlayerTex.DuplicateAppendOne() is not { } row)
            return;

        // The name must be set before the refresh below, which compares it with the speaker's. The
        // refresh gives the new picture its state and tint at once, not just at the next change of
        // speaker.
        row.Node.Name = name;
        _Place(row, uilstPlayerTexPos, position, 0);
        UIUtils.SetTexture(row.Node.Below<RawImage>(), texture);
        RefreshTexFocusSwitch();
    }

    /// <summary>Highlights the speaker, and dims the others.</summary>
    public void RefreshTexFocusSwitch()
    {
        // If "A" speaks beside "B", A plays "Front" in white, and B plays "Back" in clTexGray.
        for (int i = 0; uilstPlayerTex.IsAlive() && i < uilstPlayerTex.ActiveCount; i++)
        {
            var row = uilstPlayerTex.At(i)!.Node;
            bool speaks = row.Name == sCurFocusName;
            row.Get<Animator>().PlayState(speaks ? "Front" : "Back");
            if (row.Below<RawImage>() is { } picture)
                picture.Color = speaks ? Color.White : clTexGray;
        }
        // Rows without a live figure are passed over.
        for (int i = 0; uilstPlayer3D.IsAlive() && i < uilstPlayer3D.ActiveCount; i++)
            if (FigureOf(uilstPlayer3D.At(i)!) is { } figure)
                Darken(figure, figure.Node.Name != sCurFocusName);
        csSideFace.Switch(sCurFocusName == sSideFaceName ? 0 : 1);
    }

    void Darken(PlayerObjForGUI figure, bool dark)
    {
        // Without an effect path or a live effect manager, the figure keeps its look.
        if (sPlayerBlackMtrlEffPath == "" || !figure.mActEffectMgr.IsAlive())
            return;

        if (!dark)
            figure.mActEffectMgr.StopEffectByName(sPlayerBlackMtrlEffPath);
        else if (!figure.mActEffectMgr.IsPlaying(sPlayerBlackMtrlEffPath))
            figure.mActEffectMgr.StartMtrlEff(sPlayerBlackMtrlEffPath);
    }
}
