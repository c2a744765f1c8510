namespace Orvel;

public partial class RankItem
{
}
