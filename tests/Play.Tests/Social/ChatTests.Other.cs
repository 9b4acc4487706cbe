/*
 * Signs a second player in with an account and a chat connection of his own, and lets a test act
 * for him. Enter must come before Send, which writes to the channel entered last. Messages land in
 * Received when PassOnEvents is called, as UntilReceived does in each frame if it is given this
 * player.
 */
using Engine;
using Game;

namespace Play.Tests.Social;

partial class ChatTests
{
    /// <summary>A second player on the same server.</summary>
    sealed class OtherPlayer : IChatListener
    {
        readonly ServerChat chat;
        readonly string name;
        string channel = "";

        public readonly List<string> Received = [];

        public OtherPlayer(string server)
        {
            Client client = new(server, "other device");
            client.SignIn().GetAwaiter().GetResult();
            var account = client.LoadAccount().GetAwaiter().GetResult();
            name = account.playData!.PlayerName;
            // The token is handed over as a function, so the chat reads the client's present one
            // whenever it asks.
            chat = new(server, () => client.Token, this);
            chat.Connect(Settings.Current.ChatApplication, "1.0.0", account.authData!.UserCode, "asia");
        }

        public void Enter(int channel)
        {
            this.channel = ChatMgr.CHAT_CHANNEL[channel];
            chat.Subscribe(this.channel);
            // Passing itself makes the wait handle this player's own events.
            UntilReceived(() => chat.CanChat(this.channel), this);
        }

        /// <param name="level">Level that the player shows. A manipulated game can send any.</param>
        public void Send(string text, int level = 7)
            => SendPacket(Json.Write(new ChatInfo { PlayerName = name, Text = text, OperatorLevel = level }));
        /// <summary>
        /// Publishes the text as it is, so a test can also send something that is no ChatInfo.
        /// </summary>
        public void SendPacket(string packet) => chat.Publish(channel, packet);

        /// <summary>Handles what has arrived since the last call.</summary>
        public void PassOnEvents() => chat.PassOnEvents();

        void IChatListener.OnMessages(string channel, string[] senders, string[] texts)
            => Received.AddRange(texts.Select(text => Json.Read<ChatInfo>(text).Text));
        void IChatListener.OnDebug(string line) { }
        void IChatListener.OnConnected() { }
        void IChatListener.OnDisconnected() { }
        void IChatListener.OnStateChanged(ChatState state) { }
        void IChatListener.OnSubscribed(string[] channels, bool[] results) { }
        void IChatListener.OnUnsubscribed(string[] channels) { }
    }
}
