using Vorn.Lua;

namespace Orvel;

/// <summary>Content that the editor's search looks through.</summary>
[NotForScripts]
public interface IAssetSearchComp
{
    List<KeyValuePair<string, IAssetSearchCompContentLine>> GetSearchableLines();
}
