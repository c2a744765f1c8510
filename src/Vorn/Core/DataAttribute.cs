namespace Vorn;

/// <summary>Makes a property of an engine component part of object trees and copies.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class DataAttribute : Attribute;
