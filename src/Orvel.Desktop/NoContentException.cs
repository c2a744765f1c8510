namespace Orvel.Desktop;

/// <summary>The game was built, but its content has not been packed, or was lost from a published one.</summary>
/// <param name="folder">Where the packed content should lie.</param>
public sealed class NoContentException(string folder)
    : Exception($"There is no packed content in {folder}\n{(GameEngine.IsPublished ? Install : Pack)}")
{
    const string Install = "Please install it again.";
    const string Pack = """
        This packs it, in the folder of the repository:
          dotnet run -c Release --project tools/Orvel.Pack -- content build/content
        """;
}
