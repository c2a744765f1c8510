namespace Orvel;

public partial class MailConf
{
}
