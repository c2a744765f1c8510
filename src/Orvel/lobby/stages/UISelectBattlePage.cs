namespace Orvel;

/// <summary>The map of a chapter: stages on marked places, with paths from one to the next.</summary>
public sealed class UISelectBattlePage : Component
{
    /// <summary>
    /// Whether the images of a path are stretched to the distance between its stages. With <see cref="none"/>, the path
    /// is only turned.
    /// </summary>
    public enum ePVEPathStyle
    {
        stretch_x = 0,
        scale = 1,
        none = 2,
    }

    const float ContentHeight = 500;

    /// <summary>The script that is notified of clicks on stages.</summary>
    public UILuaNode? mOwner;

    [NotData]
    public SceneConfMgr.ChapterConfDetailed? mChapter;
    public UIList? uilstBtns;

    /// <summary>Has a child at the position of each stage.</summary>
    public Node? trPosParent;

    /// <summary>Has a child for each path between two stages. If null, "content/paths" is used.</summary>
    public Node? trPathParent;

    /// <summary>Has a child for the mark of each stage. If null, "content/point" is used.</summary>
    public Node? trPosPointParent;

    /// <summary>A place for scripts to keep a button.</summary>
    [NotData]
    public UIPVEBtn? curBtn;

    /// <summary>A place for scripts to keep another button.</summary>
    [NotData]
    public UIPVEBtn? pveHideBtn;
    public bool bAutoFitDragBound = true;
    public float fAutoFitDragRightMargin = 350;
    public string sPVEBtnPrefab = "PVEBtn";
    public float fAnimateBtnInterval;
    public ePVEPathStyle ePathStype = ePVEPathStyle.none;

    readonly List<Image> images = [];
    Node? buttonTemplate;
    string loadedPrefab = "";

    /// <summary>The offset by which <see cref="RefreshDragBounds"/> has moved the content.</summary>
    float contentMoved;

    public int Count => uilstBtns?.ActiveCount ?? 0;

    public UIPVEBtn? At(int i) => uilstBtns?.At(i) as UIPVEBtn;

    public UIPVEBtn? GetBtnByPveIdx(int nIdx)
    {
        for (int i = 0; i < Count; i++)
            if (At(i) is { } button && button.mPveConf?.Idx == nIdx)
                return button;
        return null;
    }

    /// <summary>Does nothing; scripts may call it.</summary>
    public void RefreshStatus() { }

    /// <summary>Does nothing; scripts may call it.</summary>
    public void ShowHideBtn(object? lst, SceneConfMgr.ChapterConfDetailed? chapter) { }

    public void ShowChapter(SceneConfMgr.ChapterConfDetailed chapter)
    {
        if (!uilstBtns.IsAlive() || !trPosParent.IsAlive())
            return;

        trPathParent ??= Node.Find("content/paths");
        trPosPointParent ??= Node.Find("content/point");
        LoadButtonTemplate(uilstBtns);
        trPosParent.Active = false;
        mChapter = chapter;

        var stages = SceneConfMgr.Instance.GetPVEByChapter(chapter.chconf.cate, chapter.chconf.serial);
        uilstBtns.Duplicate(Math.Min(trPosParent.ChildCount, stages.Count));
        for (int i = 0; i < Count; i++)
        {
            if (At(i) is not { } button)
                continue;

            button.Node.Position = trPosParent.Child(i).Position;
            if (mOwner.IsAlive())
            {
                button.nodeEvent = mOwner;
                button.sEvent = "OnClickBtnPve";
            }
            button.ShowScene(stages[i]);
        }
        ShowChildren(trPathParent, stages.Count - 1);
        ShowChildren(trPosPointParent, stages.Count);
        GenPVEBtnPath();
        if (bAutoFitDragBound)
            RefreshDragBounds();
    }

    /// <summary>Loads the template of the list's buttons, unless it is loaded already.</summary>
    void LoadButtonTemplate(UIList list)
    {
        if (buttonTemplate.IsAlive() && loadedPrefab == sPVEBtnPrefab)
            return;
        if (UIFormRes.LoadUIObjectFromBundle("", sPVEBtnPrefab, list.Node) is not { } template)
            return;

        Engine.Destroy(buttonTemplate);
        buttonTemplate = template;
        loadedPrefab = sPVEBtnPrefab;
        template.Active = false;
        list.mDuplicateFrom = template.Get<UIListItem>();
    }

    static void ShowChildren(Node? parent, int count)
    {
        for (int i = 0; i < parent?.ChildCount; i++)
            parent.Child(i).Active = i < count;
    }

    public void GenPVEBtnPath()
    {
        for (int i = 0; i < Count; i++)
        {
            if (At(i) is not { trPath: { } path } button || !path.IsAlive())
                continue;

            var way = At(i + 1) is { } next ? next.Node.LocalPosition - button.Node.LocalPosition : default;
            if (i + 1 < Count)
                path.LocalEuler = new(0, 0, 90 - UIUtils.DeltaPos2Angle(way.X, way.Y));
            if (ePathStype == ePVEPathStyle.none)
                continue;

            path.AllBelow(images, inactive: true);
            foreach (var image in images)
                image.Rect.SetSize(0, Num.Round(way.Length()));
        }
    }

    /// <summary>
    /// Makes the content wide enough for its stages, with a margin on both sides, and leaves them where they are.
    /// </summary>
    public void RefreshDragBounds()
    {
        if (Node.Find("content")?.Get<UiRect>() is not { } content)
            return;

        float left = 0;
        float right = 0;
        for (int i = 0; i < Count; i++)
        {
            float x = uilstBtns!.At(i)!.Node.LocalPosition.X;
            left = Math.Min(left, x);
            right = Math.Max(right, x);
        }
        left = left - fAutoFitDragRightMargin;
        right = right + fAutoFitDragRightMargin;
        content.SetSize(0, right - left);
        content.SetSize(1, ContentHeight);
        float middle = (left + right) / 2;
        GameUtils.MoveParentOnlyByLocalPos(content.Node, new(middle - contentMoved, 0, 0));
        contentMoved = middle;
    }
}
