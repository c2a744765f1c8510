namespace Vorn;

/// <summary>
/// A value from 0 to 1, which a bar shows and a finger sets. <see cref="Changed"/> is called only when the value
/// changes, also by code.
/// </summary>
public sealed class Slider : Component, IPointerDown, IPointerDrag
{
    float value;
    Image? fill;
    UiRect? handle;

    [Data]
    public float Value
    {
        get => value;
        set
        {
            value = value > 0 ? Math.Min(value, 1f) : 0; // NaN becomes 0
            if (this.value == value)
                return;

            this.value = value;
            Show();
            if (IControlListener.MayNotify(this))
                Changed.Invoke(value);
        }
    }

    /// <summary>
    /// The bar that shows the value: by its <see cref="Image.Amount"/> if its kind is Filled, otherwise by its right
    /// anchor.
    /// </summary>
    [Data]
    public Image? Fill
    {
        get => fill;
        set
        {
            fill = value;
            Show();
        }
    }

    [Data]
    public UiRect? Handle
    {
        get => handle;
        set
        {
            handle = value;
            Show();
        }
    }

    [Data]
    public bool Interactable { get; set; } = true;

    /// <summary>Called with the new value.</summary>
    [Data]
    public Calls Changed { get; } = new();

    public void OnPointerDown(PointerEvent e) => Follow(e);

    public void OnDrag(PointerEvent e) => Follow(e);

    void Follow(PointerEvent e)
    {
        if (!IsLive || !Interactable || Node.Get<UiRect>() is not { } rect)
            return;

        var area = rect.Rect;
        if (area.Width > 0 && CanvasWorld.ToPlane(Node, e.Position) is { } at)
            Value = (at.X - area.X) / area.Width;
    }

    void Show()
    {
        if (!IsReady)
            return;

        if (fill.IsAlive())
        {
            if (fill.Kind == ImageKind.Filled)
                fill.Amount = value;
            else
                fill.Rect.AnchorMax = fill.Rect.AnchorMax with { X = value };
        }
        if (!handle.IsAlive())
            return;

        handle.AnchorMin = handle.AnchorMin with { X = value };
        handle.AnchorMax = handle.AnchorMax with { X = value };
    }

    internal override void GetReady() => Show();
}
