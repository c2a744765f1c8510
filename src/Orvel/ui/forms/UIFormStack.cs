using System.Runtime.CompilerServices;

namespace Orvel;

/// <summary>The forms of one layer from the bottom up, with the band of drawing orders that belongs to them.</summary>
public sealed class UIFormStack
{
    /// <summary>
    /// The order that a stack has given to a canvas, and the canvas's authored offset within the form's band.
    /// </summary>
    sealed class Sorted
    {
        public int Order;
        public int Offset;
    }

    static readonly List<Canvas> canvases = [];
    static readonly ConditionalWeakTable<Canvas, Sorted> sorted = [];

    public readonly List<UIForm> lstForm = [];
    public int nDepthStart;
    public int nMaxDepthPerForm = 100;
    public int nMaxFormCount = 10;

    /// <summary>
    /// Whether <see cref="UIView"/> is hiding the forms of this stack. A form that closes itself in response then does
    /// not bring back the one below.
    /// </summary>
    internal bool IsBeingHidden;

    public int Count
    {
        get
        {
            DropDead();
            return lstForm.Count;
        }
    }

    public bool Contains(UIForm fr) => lstForm.Contains(fr);

    /// <summary>
    /// Puts the form on top of the stack, but neither shows nor hides any form: <see cref="UIView"/> does that.
    /// </summary>
    public void Push(UIForm? fr)
    {
        if (!fr.IsAlive())
            return;

        lstForm.Remove(fr);
        if (Count >= nMaxFormCount && lstForm.Count > 0)
            lstForm.RemoveAt(0);
        lstForm.Add(fr);
        TotalRefreshPanelDepth();
    }

    public void PopIfMatch(UIForm? fr)
    {
        if (fr != null && GetTopForm() == fr)
            lstForm.RemoveAt(lstForm.Count - 1);
    }

    public void Remove(UIForm? fr)
    {
        if (fr != null)
            lstForm.Remove(fr);
    }

    public void Clear() => lstForm.Clear();

    public UIForm? GetTopForm() => FromTop(1);

    public UIForm? GetSecondForm() => FromTop(2);

    public UIForm? GetBottomForm() => FromTop(Count);

    public UIForm? FindByName(string name)
    {
        DropDead();
        return lstForm.Find(form => form.Node.Name == name);
    }

    /// <summary>
    /// Moves an object into a form of this stack, so that it is sorted with the form. The new parent must be below the
    /// form's own node.
    /// </summary>
    public void AddToUIForm(Node? goChild, Node? goParent)
    {
        if (!goChild.IsAlive() || !goParent.IsAlive())
            return;
        if (goParent.Above<UIForm>() is not { } form || !lstForm.Contains(form))
            return;

        goChild.MoveUnder(goParent, keepWorld: true);
        TotalRefreshPanelDepth();
    }

    public void TotalRefreshPanelDepth()
    {
        DropDead();
        for (int i = 0; i < lstForm.Count; i++)
        {
            lstForm[i].nPanelDepthRange = i;
            RefreshFormPanelDepth(lstForm[i], i);
        }
    }

    /// <summary>
    /// Moves the orders of the form's canvases into the band that belongs to the position nDepth in the stack. Each
    /// canvas keeps its authored offset within the band.
    /// </summary>
    public void RefreshFormPanelDepth(UIForm? fm, int nDepth)
    {
        if (!fm.IsAlive())
            return;

        fm.Node.AllBelow(canvases, inactive: true);
        int start = nDepthStart + (nDepth + 1) * nMaxDepthPerForm;
        foreach (var canvas in canvases)
            if (canvas.OwnOrder)
                Sort(canvas, start);
        canvases.Clear();
    }

    // Remembers the offset, as a negative one could not be computed back from the new order.
    void Sort(Canvas canvas, int start)
    {
        var place = sorted.GetOrCreateValue(canvas);
        if (place.Order != canvas.Order)
            place.Offset = nMaxDepthPerForm > 0 ? canvas.Order % nMaxDepthPerForm : 0;
        canvas.Order = place.Order = start + place.Offset;
    }

    UIForm? FromTop(int place) => Count >= place && place > 0 ? lstForm[^place] : null;

    // Forms may be destroyed without having been hidden.
    void DropDead()
    {
        for (int i = lstForm.Count - 1; i >= 0; i--)
            if (!lstForm[i].IsAlive())
                lstForm.RemoveAt(i);
    }
}
