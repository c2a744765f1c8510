using Vorn.Lua;

namespace Orvel;

/// <summary>One thing that the editor's search may find.</summary>
[NotForScripts]
public interface IAssetSearchCompContentLine
{
    string GetSearchableContent();
}
