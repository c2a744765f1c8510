namespace Orvel;

public partial class GameMail : DataTreeNode
{
    public MailConf? conf;
    public Entity.Event? src;
}
