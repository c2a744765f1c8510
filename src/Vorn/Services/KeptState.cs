namespace Vorn;

/// <summary>In what state a <see cref="KeptFile"/> was when it was read.</summary>
public enum KeptState
{
    /// <summary>The file was sound, or neither it nor its copy existed.</summary>
    Whole,

    /// <summary>The file was damaged or missing, and its copy was read instead.</summary>
    Restored,

    /// <summary>Neither the file nor its copy could be used.</summary>
    Lost,
}
