using Engine;
using Game;

namespace Play.Tests.Social;

partial class ChatTests
{
    /// <summary>A second player on the same server.</summary>
    sealed class Other : IChatListener
    {
        readonly ServerChat chat;
        readonly string name;
        string channel = "";

        public readonly List<string> Heard = [];

        public Other(string server)
        {
            Client client = new(server, "other device");
            client.SignIn().GetAwaiter().GetResult();
            var all = client.LoadAccount().GetAwaiter().GetResult();
            name = all.playData!.PlayerName;
            chat = new(server, () => client.Token, this);
            chat.Connect(Settings.Current.ChatApplication, "1.0.0", all.authData!.UserCode, "asia");
        }

        public void Enter(int channel)
        {
            chat.Subscribe(this.channel = ChatMgr.CHAT_CHANNEL[channel]);
            Soon(() => chat.CanChat(this.channel), this);
        }

        /// <param name="level">Level that the player shows. A manipulated game can send any.</param>
        public void Says(string text, int level = 7)
            => SaysRaw(Json.Write(new ChatInfo { PlayerName = name, Text = text, OperatorLevel = level }));
        public void SaysRaw(string packet) => chat.Publish(channel, packet);
        public void Service() => chat.Service();

        void IChatListener.OnMessages(string channel, string[] senders, string[] texts)
            => Heard.AddRange(texts.Select(text => Json.Read<ChatInfo>(text).Text));
        void IChatListener.OnDebug(string line) { }
        void IChatListener.OnConnected() { }
        void IChatListener.OnDisconnected() { }
        void IChatListener.OnStateChanged(ChatState state) { }
        void IChatListener.OnSubscribed(string[] channels, bool[] results) { }
        void IChatListener.OnUnsubscribed(string[] channels) { }
    }
}
