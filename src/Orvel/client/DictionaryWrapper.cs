namespace Orvel;

public partial class DictionaryWrapper
{
}
