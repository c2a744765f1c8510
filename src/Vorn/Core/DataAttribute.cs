namespace Vorn;

/// <summary>Marks a property that object trees can set and copies carry over. Public fields need no mark.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class DataAttribute : Attribute;
