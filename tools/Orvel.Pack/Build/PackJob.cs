namespace Orvel.Packing;

/// <summary>One file of the built content, the sources it depends on, and how it is made.</summary>
/// <param name="Target">Its place below the content folder.</param>
/// <param name="Sources">Full paths.</param>
/// <param name="Make">
/// Returns the file's contents. Called when anything that the file depends on has changed, or when the file is missing
/// or unfinished.
/// </param>
sealed record PackJob(string Target, string[] Sources, Func<byte[]> Make)
{
    /// <summary>
    /// Whether the job may run on any thread, beside others. A job that makes nodes or meshes may not.
    /// </summary>
    public bool AnyThread { get; init; }

    /// <summary>Anything else that the file depends on, as a text. When it changes, the file is made again.</summary>
    public string Salt { get; init; } = "";
}
