namespace Orvel.Desktop;

/// <summary>The game was built, but its content has not been packed.</summary>
/// <param name="folder">Where the packed content should lie.</param>
public sealed class NoContentException(string folder)
    : Exception(
        $"""
        There is no packed content in {folder}
        This packs it, in the folder of the repository:
          dotnet run -c Release --project tools/Orvel.Pack -- content build/content
        """
    );
