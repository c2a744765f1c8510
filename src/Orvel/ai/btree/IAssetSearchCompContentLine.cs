using Vorn.Lua;

namespace Orvel;

/// <summary>One line of an <see cref="IAssetSearchComp"/> that a search may find.</summary>
[NotForScripts]
public interface IAssetSearchCompContentLine
{
    string GetSearchableContent();
}
