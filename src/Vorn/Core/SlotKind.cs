namespace Vorn;

/// <summary>Which of a component's fields holds its index in a list.</summary>
internal enum SlotKind
{
    Step,
    Late,
    Part,
}
