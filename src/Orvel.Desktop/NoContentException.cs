namespace Orvel.Desktop;

/// <summary>There is no packed content: it was not packed after the build, or a published game has lost it.</summary>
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
