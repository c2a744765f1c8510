namespace Orvel;

public partial class BattleSlowMotionConfig
{
}
