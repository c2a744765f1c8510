namespace Vorn;

/// <summary>What a track of a clip writes.</summary>
public enum TrackKind : byte
{
    Position,
    Rotation,
    Scale,

    /// <summary>The node's own active flag.</summary>
    Active,

    /// <summary>A public number, flag, vector or colour of a component; the member is "Class.Field".</summary>
    Field,

    /// <summary>
    /// A material property of the node's renderer, written into its property block; the member is the property's name.
    /// </summary>
    Property,
}
