using Vorn.Lua;

namespace Orvel;

/// <summary>One thing that such a search may find.</summary>
[NotForScripts]
public interface IAssetSearchCompContentLine
{
    string GetSearchableContent();
}
