namespace Orvel;

public partial class BattleChapterRun
{
}
