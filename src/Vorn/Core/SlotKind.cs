namespace Vorn;

/// <summary>Which of a component's places a list uses.</summary>
internal enum SlotKind
{
    Step,
    Late,
    Part,
}
