/*
 * Holds the text, labels, length limit and listener lists of an input as plain data; clicks do
 * nothing, and HasFocus is constantly false.
 */
namespace Vorn;

public sealed class InputField : Component, IPointerClick
{
    [Data] public string Text { get; set; } = "";
    [Data] public Label? Label { get; set; }
    [Data] public Label? Placeholder { get; set; }
    [Data] public int MaxLength { get; set; }
    [Data] public Calls Changed { get; } = new();
    [Data] public Calls Submitted { get; } = new();
    public bool HasFocus => false;
    public void OnPointerClick(PointerEvent e) { }
}
