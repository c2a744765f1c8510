namespace Vorn;

/// <summary>Keeps a public field out of object trees and copies.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class NotDataAttribute : Attribute;
