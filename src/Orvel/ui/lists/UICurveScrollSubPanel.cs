namespace Orvel;

/// <summary>
/// One panel of a curve scroll. It passes drags on to the scroll, and is drawn over the panels behind it.
/// </summary>
public class UICurveScrollSubPanel : UIListItem, IPointerDrag
{
    /// <summary>The panel's position on the curves.</summary>
    [NotData]
    public float fPos;
    public UILuaNode? nodeBtn;

    /// <summary>
    /// How far the drawing order of the rearmost panel is above that of the canvas around the scroll.
    /// </summary>
    public int nPanelStartDepth = 1;
    public int nWidgetDepthPerLayer = 10;

    [NotData]
    public Canvas? pl;

    [NotData]
    public Graphic[]? arWidgets;

    UICurveScrollBase? scroll;
    public UICurveScrollBase? scrParemt => scroll.IsAlive() ? scroll : scroll = Node.Above<UICurveScrollBase>();

    protected override void OnCreated() => pl = Node.Get<Canvas>();

    public virtual void OnDrag(PointerEvent eventData) => scrParemt?.OnDrag(eventData.Delta);

    public virtual void OnBeginDrag(PointerEvent eventData) => scrParemt?.OnBeginDrag();

    public virtual void OnEndDrag(PointerEvent eventData) => scrParemt?.OnEndDrag();

    public virtual void SetShowParams(int nRenderOrder, float fVisibility)
    {
        _UpdateLayer(nRenderOrder);
        nodeBtn?.OnEventWithParam("SetShowParams", ScriptUtils.GetParams1(fVisibility));
    }

    public void _UpdateLayer(int nRenderOrder)
    {
        if (pl.IsAlive())
            pl.Order = OrderAround() + nRenderOrder + nPanelStartDepth;
        if (arWidgets == null)
            ForceRefreshWidgetCache();
    }

    /// <summary>
    /// The drawing order of the nearest parent canvas with an order of its own, or of the outermost canvas if none has.
    /// </summary>
    int OrderAround()
    {
        var around = Node.Above<Canvas>();
        while (around is { OwnOrder: false } && around.Node.Above<Canvas>() is { } outer)
            around = outer;
        return around?.Order ?? 0;
    }

    public void ForceRefreshWidgetCache()
    {
        var found = new List<Graphic>();
        Node.AllBelow(found, inactive: true);
        arWidgets = [.. found];
    }
}
