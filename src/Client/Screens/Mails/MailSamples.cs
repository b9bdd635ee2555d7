namespace Vorn.Tiel.UI.Samples;

using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.CommonData.Json;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Texts;

/// <summary>A mail box with letters of all kinds.</summary>
internal static class MailSamples
{
    [Sample("mail")]
    public static Task Box(Context services)
    {
        if (GameStandIns.Lacks<IMailBoxModel>(services))
        {
            var now = ApiServerTime.GetServerUnixTimestamp();
            SamplePlayer.Enter(
                services,
                "{}",
                Service.Of<TimeModel>(typeof(ITimeModel)),
                Service.Of<UserInfo>(typeof(IUserInfo), typeof(IUserExpInfo)),
                Service.Of<SeasonScheduleModel>(typeof(SeasonScheduleModel), typeof(ISeasonModel))
            );
            services.RegisterInstance<IMailBoxModel>(new SampleMails(now));
        }

        return services.Open<WindowMailPresenter>(static window => window.Show());
    }

    [Sample("mail_text")]
    public static Task Letter(Context services) =>
        services.Open<WindowMailTextDetailPresenter>(static window =>
            window.Show(
                TextSetter.FromSid("game_master_name"),
                TextSetter.FromSid("mail_title_2"),
                TextSetter.FromRawText(string.Join(" ", Enumerable.Repeat("Something went wrong, and this is to make up for it.", 12)))
            )
        );

    private sealed class SampleMails : IMailBoxModel
    {
        private readonly List<MailInfo> mails = [];

        public SampleMails(int now)
        {
            AddFromClan(now - 300, now + 500_000);
            Add(now - 400, now + 500_000, 2, """[{"id_item": 2000, "cnt": 100}]""");
            Add(now - 9_000, now + 3_000, 4, """[{"id_item": 11001, "cnt": 20}]""");
            Add(now - 50_000, now + 500_000, 5, """[{"id_item": 1303, "cnt": 3}]""");
            Add(now - 80_000, now + 500_000, 8, null);
            Add(now - 90_000, now + 500_000, 1, """[{"id_item": 1000, "cnt": 1500}]""", isReceived: true);
            Add(now - 900_000, now - 20_000, 10, """[{"id_item": 1000, "cnt": 500}]""");
        }

        public ReadOnlyReactiveProperty<int> MailCount => Observable.Return(mails.Count).ToReadOnlyReactiveProperty();

        public Task<bool> RequestMailBox() => Task.FromResult(true);

        public List<MailInfo>? GetMailInfos() => mails;

        public Observable<int> OnReadAsObservable() => Observable.Empty<int>();

        public int GetReadLastMailId(int userId) => 0;

        public bool ExistNotReceiveItemMail() => true;

        public Task<List<ItemInfo>?> RequestMailBoxReceive(int mailId) => Task.FromResult<List<ItemInfo>?>(null);

        public Task<List<int>?> DeleteMails() => Task.FromResult<List<int>?>([3]);

        private void AddFromClan(int time, int expires) =>
            Add(
                new JsonData
                {
                    ["id_mail"] = mails.Count + 1,
                    ["id_mail_template"] = SlotMailPresenter.ClanTemplate,
                    ["create_time_u"] = time,
                    ["expire_time_u"] = expires,
                    ["custom_title"] = SampleWords.Of("Sunday"),
                    ["custom_text"] = SampleWords.Of("Who comes along on a raid?"),
                    ["meta"] = new JsonData { ["clan_name"] = SampleWords.Clan, ["clan_mark"] = 12 },
                }
            );

        private void Add(int time, int expires, int template, string? items, bool isReceived = false)
        {
            var json = new JsonData
            {
                ["id_mail"] = mails.Count + 1,
                ["id_mail_template"] = template,
                ["create_time_u"] = time,
                ["expire_time_u"] = expires,
                ["received"] = isReceived ? 1 : 0,
            };
            if (items != null)
                json["meta_item"] = items;
            Add(json);
        }

        private void Add(JsonData json)
        {
            var mail = new MailInfo();
            mail.UpdateFromJson(json);
            mails.Add(mail);
        }
    }
}
